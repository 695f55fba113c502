namespace Engine;

/// <summary>
/// A wave that is streamed from the disk: WaveReader fills a ring buffer, and the mixer reads from it. Frames are counted continuously
/// through all rounds of a loop.
/// </summary>
sealed class WaveStream
{
    const int Capacity = 4 * WaveCodec.Chunk;

    readonly Lock m_lock = new();
    /// <summary>One ring buffer per channel, allocated when first needed, because many streams are never used.</summary>
    readonly float[]?[] m_rings = new float[]?[2];
    readonly float[] m_chunk = new float[WaveCodec.Chunk];
    readonly byte[] m_buffer = new byte[WaveCodec.ChunkBytes];
    WaveFile? m_file;
    bool m_loops;
    int m_next;
    long m_filled, m_used;

    /// <summary>The number of the first frame that has not been read yet.</summary>
    public long Filled => Volatile.Read(ref m_filled);

    /// <summary>Returns when the first chunk has been read.</summary>
    public void Start(WaveFile file, bool loops, long from)
    {
        lock (m_lock)
        {
            for (int c = 0; c < file.Channels; c++) m_rings[c] ??= new float[Capacity];
            (m_file, m_loops) = (file, loops);
            m_next = (int)(from / WaveCodec.Chunk);
            m_filled = m_used = (long)m_next * WaveCodec.Chunk;
        }
        Fill();
    }

    public void End()
    {
        lock (m_lock) m_file = null;
    }

    /// <summary>Reads one chunk if there is room; false when there is nothing to do.</summary>
    public bool Fill()
    {
        lock (m_lock)
        {
            if (m_file == null) return false;
            if (m_next == WaveCodec.Chunks(m_file.Frames))
                if (m_loops && m_file.Frames > 0) m_next = 0;
                else return false;
            int count = Math.Min(WaveCodec.Chunk, m_file.Frames - m_next * WaveCodec.Chunk);
            if (m_filled + count - Volatile.Read(ref m_used) > Capacity) return false;
            for (int c = 0; c < m_file.Channels; c++)
            {
                m_file.ReadChunk(m_next, c, m_buffer, m_chunk.AsSpan(0, count));
                WriteFrames(m_rings[c]!, m_chunk.AsSpan(0, count));
            }
            m_next++;
            Volatile.Write(ref m_filled, m_filled + count);
            return true;
        }
    }

    /// <summary>Called by the mixer. Frames before the first one may be overwritten afterwards.</summary>
    public void Read(int channel, long first, Span<float> into)
    {
        int at = (int)(Math.Max(first, 0) % Capacity), whole = Math.Min(into.Length, Capacity - at);
        var ring = m_rings[channel].AsSpan();
        ring.Slice(at, whole).CopyTo(into);
        ring[..(into.Length - whole)].CopyTo(into[whole..]);
        Skip(first);
    }

    /// <summary>Frames before this one aren't needed any more.</summary>
    public void Skip(long first) => Volatile.Write(ref m_used, first);

    void WriteFrames(float[] ring, ReadOnlySpan<float> frames)
    {
        int at = (int)(m_filled % Capacity), whole = Math.Min(frames.Length, Capacity - at);
        frames[..whole].CopyTo(ring.AsSpan(at));
        frames[whole..].CopyTo(ring);
    }
}
