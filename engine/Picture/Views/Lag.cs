namespace Engine;

/// <summary>A point that lags behind another one, independent of the frame rate.</summary>
struct Lag
{
    Vector3 m_last, m_behind;

    /// <summary>Damping is applied along the axes of the given rotation. Negative seconds move it to the target at once.</summary>
    public Vector3 Follow(Vector3 target, Quaternion axes, Vector3 damping, float seconds)
    {
        if (seconds < 0) m_behind = default;
        else
        {
            var back = Quaternion.Conjugate(axes);
            var behind = Vector3.Transform(m_behind, back);
            var moved = Vector3.Transform(target - m_last, back);
            m_behind = Vector3.Transform(new Vector3(
                Behind(behind.X, moved.X, damping.X, seconds),
                Behind(behind.Y, moved.Y, damping.Y, seconds),
                Behind(behind.Z, moved.Z, damping.Z, seconds)), axes);
        }
        m_last = target;
        return target + m_behind;
    }

    /// <summary>
    /// The distance to a target that moved evenly for some seconds. The damping time is about how long it takes to catch up.
    /// </summary>
    public static float Behind(float behind, float moved, float damping, float seconds)
    {
        if (damping <= 0) return 0;
        if (seconds <= 0) return behind - moved;
        float pull = 4.6f / damping, steady = moved / seconds / pull;
        return (behind + steady) * MathF.Exp(-pull * seconds) - steady;
    }
}
