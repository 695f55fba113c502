namespace Engine;

/// <summary>Plays a blend on one animator. All parts share one round, whose length is the weighted mean of theirs.</summary>
sealed class BlendPlayer : MotionPlayer
{
    readonly MotionValues m_values;
    readonly int m_x, m_y;
    readonly Part[] m_parts;
    Vector2 m_at = new(float.NaN);
    int m_heaviest;

    public BlendPlayer(List<BlendPart> parts, Animator on, int x, int y)
    {
        (m_values, m_x, m_y) = (on.Values, x, y);
        m_parts = new Part[parts.Count];
        for (int i = 0; i < m_parts.Length; i++)
            m_parts[i] = new() { At = parts[i].At, Rate = parts[i].Rate, Player = parts[i].Motion.New(on) };
    }

    public override float Length
    {
        get
        {
            Weigh();
            float length = 0;
            foreach (var part in m_parts)
                if (part.Weight > 0) length += part.Weight * part.Player.Length / part.Rate;
            return length;
        }
    }

    public override bool Loops
    {
        get
        {
            foreach (var part in m_parts)
                if (part.Player.Loops) return true;
            return false;
        }
    }

    internal override Clip? Clip
    {
        get
        {
            Weigh();
            return m_parts.Length == 0 ? null : m_parts[m_heaviest].Player.Clip;
        }
    }

    public override void Write(PoseWriter into, float phase, float seconds)
    {
        Weigh();
        for (int i = 0; i < m_parts.Length; i++)
            if (m_parts[i].Weight > 0) m_parts[i].Player.Write(into.Part(m_parts[i].Weight, i == m_heaviest), phase, seconds);
    }

    void Weigh()
    {
        var at = new Vector2(m_values[m_x], m_y < 0 ? 0 : m_values[m_y]);
        if (at == m_at || m_parts.Length == 0) return;
        m_at = at;
        if (m_y < 0) WeighLine(at.X);
        else WeighPlane(at);
        m_heaviest = 0;
        for (int i = 1; i < m_parts.Length; i++)
            if (m_parts[i].Weight > m_parts[m_heaviest].Weight) m_heaviest = i;
    }

    /// <summary>Gives weight only to the two parts next to the value.</summary>
    void WeighLine(float x)
    {
        foreach (ref var part in m_parts.AsSpan()) part.Weight = 0;
        int next = 0;
        while (next < m_parts.Length && m_parts[next].At.X <= x) next++;
        if (next == 0 || next == m_parts.Length)
        {
            m_parts[Math.Max(next - 1, 0)].Weight = 1;
            return;
        }
        float from = m_parts[next - 1].At.X, share = (x - from) / (m_parts[next].At.X - from);
        (m_parts[next - 1].Weight, m_parts[next].Weight) = (1 - share, share);
    }

    /// <summary>The weight of a part decreases linearly towards each other part; the lowest result counts.</summary>
    void WeighPlane(Vector2 at)
    {
        float sum = 0;
        foreach (ref var part in m_parts.AsSpan())
        {
            part.Weight = 1;
            foreach (ref var other in m_parts.AsSpan())
            {
                var way = other.At - part.At;
                if (way == Vector2.Zero) continue;
                float share = 1 - Vector2.Dot(at - part.At, way) / way.LengthSquared();
                part.Weight = MathF.Min(part.Weight, Math.Clamp(share, 0, 1));
            }
            sum += part.Weight;
        }
        foreach (ref var part in m_parts.AsSpan()) part.Weight /= sum;
    }

    struct Part
    {
        public Vector2 At;
        public float Rate, Weight;
        public required MotionPlayer Player { get; init; }
    }
}
