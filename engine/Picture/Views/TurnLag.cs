namespace Engine;

/// <summary>An angle in degrees that lags behind another one, turning by the shorter way.</summary>
struct TurnLag
{
    float m_last, m_behind;

    public float Follow(float target, float damping, float seconds)
    {
        m_behind = seconds < 0 ? 0 : Lag.Behind(m_behind, Angles.Between(m_last, target), damping, seconds);
        m_last = target;
        return target + m_behind;
    }
}
