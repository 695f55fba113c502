namespace Engine;

/// <summary>Interpolates values of a type. Shares below 0 and above 1 extrapolate.</summary>
static class Mix<T>
{
    public static readonly Func<T, T, float, T> Values = (Func<T, T, float, T>)Find();

    static Delegate Find()
    {
        if (typeof(T) == typeof(float)) return static (float a, float b, float share) => a + (b - a) * share;
        if (typeof(T) == typeof(double)) return static (double a, double b, float share) => a + (b - a) * share;
        if (typeof(T) == typeof(int)) return static (int a, int b, float share) => (int)MathF.Round(a + (b - a) * share);
        if (typeof(T) == typeof(Vector2)) return static (Vector2 a, Vector2 b, float share) => a + (b - a) * share;
        if (typeof(T) == typeof(Vector3)) return static (Vector3 a, Vector3 b, float share) => a + (b - a) * share;
        if (typeof(T) == typeof(Vector4)) return static (Vector4 a, Vector4 b, float share) => a + (b - a) * share;
        if (typeof(T) == typeof(Colour)) return static (Colour a, Colour b, float share) => Colour.Lerp(a, b, share);
        if (typeof(T) == typeof(Rect))
            return static (Rect a, Rect b, float share) => Rect.Between(a.Min + (b.Min - a.Min) * share, a.Max + (b.Max - a.Max) * share);
        if (typeof(T) == typeof(Quaternion)) return static (Quaternion a, Quaternion b, float share) => Quaternion.Slerp(a, b, share);
        throw new NotSupportedException($"Values of type {typeof(T).Name} can't be interpolated.");
    }
}
