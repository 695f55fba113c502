namespace Engine;

/// <summary>The type of a shader value. Colours are stored as sRGB.</summary>
enum ValueKind : byte { Nothing, Number, Whole, Keyword, Vector, Colour, Matrix, Texture, Numbers, Vectors, Matrices }

/// <summary>A named shader value.</summary>
struct Property
{
    public NameId Name;
    public ValueKind Kind;
    public Vector4 Number;
    public Texture? Texture;
    /// <summary>Contains matrices and arrays.</summary>
    public float[]? Numbers;
    public int Count;

    public readonly Property Copy() => this with { Numbers = Numbers?.AsSpan(0, Count).ToArray() };

    public readonly bool TryRead<T>(out T value)
    {
        // The compiler removes these type comparisons, so that only one branch remains for each T.
        if (typeof(T) == typeof(float) && Kind is ValueKind.Number or ValueKind.Whole) return Cast((object)Number.X, out value);
        if (typeof(T) == typeof(int) && Kind == ValueKind.Whole) return Cast((object)(int)Number.X, out value);
        if (typeof(T) == typeof(bool) && Kind == ValueKind.Keyword) return Cast((object)(Number.X != 0), out value);
        if (typeof(T) == typeof(Vector4) && Kind is ValueKind.Vector or ValueKind.Colour) return Cast((object)Number, out value);
        if (typeof(T) == typeof(Colour) && Kind is ValueKind.Vector or ValueKind.Colour) return Cast((object)(Colour)Number, out value);
        if (typeof(T) == typeof(Matrix4x4) && Kind == ValueKind.Matrix)
            return Cast((object)new ReadOnlySpan<float>(Numbers).ToMatrix(), out value);
        if (typeof(T) == typeof(float[]) && Kind is ValueKind.Numbers or ValueKind.Vectors or ValueKind.Matrices)
            return Cast((object)Numbers!.AsSpan(0, Count).ToArray(), out value);
        if (Kind == ValueKind.Texture && Texture is T texture) { value = texture; return true; }
        value = default!;
        return false;
    }

    static bool Cast<T>(object read, out T value)
    {
        value = (T)read;
        return true;
    }
}

/// <summary>Converts numbers into a matrix.</summary>
static class MatrixNumbers
{
    public static Matrix4x4 ToMatrix(this ReadOnlySpan<float> numbers) =>
        System.Runtime.InteropServices.MemoryMarshal.Read<Matrix4x4>(System.Runtime.InteropServices.MemoryMarshal.AsBytes(numbers));
}
