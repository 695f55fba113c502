/// <summary>Spreads a few rising tones over many events: the first and the last event always have the first and the last tone.</summary>
record struct RisingTones(int Total, int Tones)
{
    int m_count, m_last;

    public void Restart() => m_count = m_last = 0;

    /// <summary>The tone of the next event.</summary>
    public int Next()
    {
        // Without a course there are no events yet.
        if (Tones <= 0) return 0;
        m_count++;
        int tone = m_count == 1 ? 0 : m_count == Total ? Tones - 1 : Between();
        return m_last = Math.Clamp(tone, 0, Tones - 1);
    }

    readonly int Between()
    {
        float step = (Total - 2f) / Math.Max(1, Tones - 2);
        int tone = (int)MathF.Floor(step * m_count) - 1;
        return tone < m_last + 1 ? m_last + 1 : Math.Min(tone, Tones - 2);
    }
}
