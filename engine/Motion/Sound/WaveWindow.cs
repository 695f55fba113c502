using static Engine.WaveCodec;

namespace Engine;

/// <summary>
/// Decompresses one channel of a wave while it plays. It keeps two blocks, because the mixer always reads a few earlier samples again.
/// </summary>
sealed class WaveWindow
{
    readonly float[] m_samples = new float[2 * Block];
    /// <summary>The oldest block in memory.</summary>
    int m_oldest;
    /// <summary>The next block to decompress.</summary>
    int m_next;
    (float Now, float Before) m_last;

    /// <summary>Prepares it for another wave.</summary>
    public void Clear() => m_oldest = m_next = 0;

    /// <summary>
    /// Fast when reading continues where it stopped; any other position has to be decompressed from the beginning of its chunk.
    /// </summary>
    public void Read(WaveFile file, int channel, int first, Span<float> into)
    {
        while (into.Length > 0)
        {
            int block = first / Block, count = Math.Min(Block - first % Block, into.Length);
            if (block < m_oldest || block / Blocks > m_next / Blocks) m_oldest = m_next = block / Blocks * Blocks;
            for (; m_next <= block; m_next++)
                Unpack(file.Chunk(m_next / Blocks, channel), m_next % Blocks, m_samples.AsSpan(m_next % 2 * Block, Block), ref m_last);
            m_oldest = Math.Max(m_oldest, m_next - 2);
            m_samples.AsSpan(first % (2 * Block), count).CopyTo(into);
            first += count;
            into = into[count..];
        }
    }
}
