namespace Engine;

/// <summary>What a sequence moves and calls, in order of time; it can be walked through in both directions.</summary>
sealed class TweenParts
{
    readonly List<(double Time, Tween? Tween, Action? Call)> m_parts = [];
    /// <summary>Below 0 before the first moment, so that calls at 0 are made.</summary>
    double m_at = -1;
    bool m_stopped;

    public double Length { get; private set; }

    public void Add(double time, Tween? tween, Action? call, double end)
    {
        int place = m_parts.FindLastIndex(part => part.Time <= time) + 1;
        m_parts.Insert(place, (time, tween, call));
        Length = Math.Max(Length, end);
    }

    /// <summary>
    /// Later parts come last on the way forth and first on the way back, so the right one of two that move the same thing wins.
    /// </summary>
    public void MoveTo(double to)
    {
        double from = m_at;
        m_at = to;
        if (to >= from)
            for (int i = 0; i < m_parts.Count && m_parts[i].Time <= to && !m_stopped; i++)
            {
                var (time, tween, call) = m_parts[i];
                if (time > from) call?.Invoke();
                tween?.Seek(to - time);
            }
        else
            for (int i = m_parts.Count - 1; i >= 0 && !m_stopped; i--)
            {
                var (time, tween, call) = m_parts[i];
                if (time >= from) continue;
                if (time >= to) call?.Invoke();
                tween?.Seek(to - time);
            }
    }

    public void Rewind()
    {
        m_at = -1;
        for (int i = m_parts.Count - 1; i >= 0; i--) m_parts[i].Tween?.Rewind();
    }

    public void Complete()
    {
        m_at = Length;
        foreach (var (_, tween, _) in m_parts) tween?.Complete();
    }

    public void Carry()
    {
        foreach (var (_, tween, _) in m_parts) tween?.Carry();
    }

    public void Stop()
    {
        m_stopped = true;
        foreach (var (_, tween, _) in m_parts) tween?.Stop();
    }
}
