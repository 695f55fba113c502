/// <summary>
/// Distributes a few rising tones over many events, so that the first event has the first tone and the last event the last one.
/// </summary>
record struct RisingTones(int Total, int Tones)
{
    int m_count, m_last;

    public void Restart() => m_count = m_last = 0;

    /// <summary>Returns the index of the tone for the next event.</summary>
    public int Next()
    {
        // Before a course is loaded there are no events.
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
