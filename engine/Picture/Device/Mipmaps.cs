namespace Engine;

/// <summary>
/// Computes mipmaps in the same way as a graphics card. Software drivers would first compile a program for each texture format.
/// </summary>
static class Mipmaps
{
    const int Finest = 1 << 14;

    /// <summary>Tables that convert sRGB bytes to linear light and back; other bytes are used as they are.</summary>
    static readonly float[] s_light = [.. Enumerable.Range(0, 256).Select(static seen => new Colour(seen / 255f, 0, 0).ToLinear().R)];
    static readonly byte[] s_seen = [.. Enumerable.Range(0, Finest + 1).Select(static light => Seen(light / (float)Finest))];
    static readonly float[] s_share = [.. Enumerable.Range(0, 256).Select(static value => value / 255f)];

    public static bool CanMake(in TextureShape shape) => !shape.Cube && shape.Format is Format.Rgba8 or Format.R8;

    /// <summary>Computes the next smaller level. Return it to Buffers.</summary>
    public static Memory<byte> Next(TextureShape shape, int level, ReadOnlyMemory<byte> pixels)
    {
        var next = Buffers.Rent(shape.BytesAt(level + 1));
        var columns = Places(shape.WidthAt(level), shape.WidthAt(level + 1));
        var rows = Places(shape.HeightAt(level), shape.HeightAt(level + 1));
        int length = shape.WidthAt(level) * shape.PixelBytes, nextLength = columns.Length * shape.PixelBytes;
        Parallel.For(0, rows.Length, number =>
        {
            var row = rows[number];
            var low = pixels.Span.Slice(row.First * length, length);
            var high = pixels.Span.Slice(row.Second * length, length);
            var into = next.Span.Slice(number * nextLength, nextLength);
            if (shape.Format == Format.R8) Mix(low, high, row.Share, columns, into);
            else if (shape.Linear) MixNumbers(low, high, row.Share, columns, into);
            else MixColours(low, high, row.Share, columns, into);
        });
        return next;
    }

    /// <summary>For each pixel of the smaller picture, its position in the larger one.</summary>
    static Place[] Places(int count, int nextCount)
    {
        var places = new Place[nextCount];
        for (int i = 0; i < nextCount; i++)
        {
            float at = (i + 0.5f) * count / nextCount - 0.5f;
            places[i] = new((int)at, Math.Min((int)at + 1, count - 1), at - (int)at);
        }
        return places;
    }

    static void Mix(ReadOnlySpan<byte> low, ReadOnlySpan<byte> high, float up, Place[] columns, Span<byte> into)
    {
        for (int i = 0; i < columns.Length; i++)
        {
            var (first, second, share) = columns[i];
            float below = low[first] + (low[second] - low[first]) * share, above = high[first] + (high[second] - high[first]) * share;
            into[i] = (byte)(below + (above - below) * up + 0.5f);
        }
    }

    static void MixNumbers(ReadOnlySpan<byte> low, ReadOnlySpan<byte> high, float up, Place[] columns, Span<byte> into)
    {
        for (int i = 0; i < columns.Length; i++)
        {
            var mixed = Mix(low, high, up, columns[i], s_share) * 255 + new Vector4(0.5f);
            (into[i * 4], into[i * 4 + 1], into[i * 4 + 2], into[i * 4 + 3]) = ((byte)mixed.X, (byte)mixed.Y, (byte)mixed.Z, (byte)mixed.W);
        }
    }

    static void MixColours(ReadOnlySpan<byte> low, ReadOnlySpan<byte> high, float up, Place[] columns, Span<byte> into)
    {
        var scale = new Vector4(Finest, Finest, Finest, 255);
        for (int i = 0; i < columns.Length; i++)
        {
            var mixed = Mix(low, high, up, columns[i], s_light) * scale + new Vector4(0.5f);
            (into[i * 4], into[i * 4 + 1], into[i * 4 + 2], into[i * 4 + 3]) =
                (s_seen[(int)mixed.X], s_seen[(int)mixed.Y], s_seen[(int)mixed.Z], (byte)mixed.W);
        }
    }

    static Vector4 Mix(ReadOnlySpan<byte> low, ReadOnlySpan<byte> high, float up, in Place column, float[] values) => Vector4.Lerp(
        Vector4.Lerp(Pixel(low, column.First, values), Pixel(low, column.Second, values), column.Share),
        Vector4.Lerp(Pixel(high, column.First, values), Pixel(high, column.Second, values), column.Share), up);

    static Vector4 Pixel(ReadOnlySpan<byte> row, int column, float[] values)
    {
        var pixel = row.Slice(column * 4, 4);
        return new(values[pixel[0]], values[pixel[1]], values[pixel[2]], s_share[pixel[3]]);
    }

    static byte Seen(float light) => (byte)(new Colour(light, 0, 0).ToSeen().R * 255 + 0.5f);

    /// <summary>A position between two pixels, and how near it is to the second.</summary>
    readonly record struct Place(int First, int Second, float Share);
}
