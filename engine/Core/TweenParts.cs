namespace Engine;

/// <summary>The tweens and calls of a sequence in order of time. It can be played in both directions.</summary>
sealed class TweenParts
{
    readonly List<(double Time, Tween? Tween, Action? Call)> m_parts = [];
    /// <summary>Negative before the start, so that calls at time 0 are made.</summary>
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
    /// Parts are applied in order when moving forwards and in reverse order when moving backwards. So if two parts change the same value,
    /// the right one wins.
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
