namespace Engine;

/// <summary>A point that trails behind another one, equally far at any frame rate.</summary>
struct Lag
{
    Vector3 m_last, m_behind;

    /// <summary>The damping counts along the axes of the given turn; negative seconds arrive at once.</summary>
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

    public void Jumped(Vector3 by) => m_last += by;

    /// <summary>
    /// How far a follower is from its target after that moved evenly for some seconds; in the damping time nearly all of a way is done.
    /// </summary>
    public static float Behind(float behind, float moved, float damping, float seconds)
    {
        if (damping <= 0) return 0;
        if (seconds <= 0) return behind - moved;
        float pull = 4.6f / damping, steady = moved / seconds / pull;
        return (behind + steady) * MathF.Exp(-pull * seconds) - steady;
    }
}
