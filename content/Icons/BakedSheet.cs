using System.Runtime.InteropServices;

namespace Content;

/// <summary>A baked texture whose pixels recipes can read.</summary>
sealed class BakedSheet(Texture texture)
{
    readonly byte[] m_pixels = texture.Pixels().ToArray();
    readonly int m_width = texture.Width, m_height = texture.Height;

    /// <summary>Returns the value that a shader would read; missing channels are 0.</summary>
    public Vector4 At(float x, float y)
    {
        int at = Math.Clamp((int)(y * m_height), 0, m_height - 1) * m_width + Math.Clamp((int)(x * m_width), 0, m_width - 1);
        int size = m_pixels.Length / (m_width * m_height);
        var bytes = m_pixels.AsSpan(at * size, size);
        var halves = MemoryMarshal.Cast<byte, Half>(bytes);
        return size switch
        {
            1 => new(bytes[0] / 255f, 0, 0, 0),
            2 => new((float)halves[0], 0, 0, 0),
            4 => new Vector4(bytes[0], bytes[1], bytes[2], bytes[3]) / 255,
            _ => new((float)halves[0], (float)halves[1], (float)halves[2], (float)halves[3]),
        };
    }
}
