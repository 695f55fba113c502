/// <summary>
/// The straight line on which the player's horse went before it had to go round something, or straightened up before a fence. The horse
/// comes back to it as soon as there is room, unless the player steers.
/// </summary>
sealed class RiddenLine
{
    /// <summary>How far ahead the horse aims at the line, in seconds and at least in metres; it needs so much room.</summary>
    const float Seconds = 1.5f, Metres = 6;
    /// <summary>The tangent of the largest angle at which it comes back.</summary>
    const float Steepest = 0.5f;
    /// <summary>It is back if it is nearer to the line than this, in metres.</summary>
    const float Near = 0.1f;
    /// <summary>If there is no room for so many seconds, for example along a wall, the horse goes on in its new direction.</summary>
    const float Patience = 3;

    Vector3 m_place, m_way;
    double m_until;
    bool m_isLeft, m_isFree;

    public void Forget() => m_isLeft = false;

    /// <summary>The horse turns aside now. Further turns don't change the line.</summary>
    public void Leave(GameHorseController horse)
    {
        if (m_isLeft) return;
        (m_place, m_way, m_isLeft, m_isFree) = (horse.GetCurrentPosition(), horse.CharacterMotor.Forward, true, false);
        m_until = Clock.Time + Patience;
    }

    /// <summary>Returns the direction back to the line if the horse has left it and there is room, otherwise the given one.</summary>
    public Vector3 Return(GameHorseController horse, Vector3 direction)
    {
        if (!m_isLeft) return direction;
        var aside = Aside(horse);
        float reach = MathF.Max(horse.CurrentSpeed * Seconds, Metres), away = aside.Length();
        if (away > reach * Steepest) aside *= reach * Steepest / away;
        var back = Vector3.Normalize(m_way * reach - aside);
        m_isFree = HorseObstacleManager.IsFree(horse, back, reach)
            && HorseObstacleManager.IsFree(horse, horse.GetCurrentPosition(), back, reach, CurveAhead.Beside);
        if (m_isFree) m_until = Clock.Time + Patience;
        else if (Clock.Time < m_until) return direction;
        else m_isLeft = false;
        return m_isLeft ? back : direction;
    }

    /// <summary>Called while the horse goes straight on. Once it is on the line again, the line can change.</summary>
    public void EndReturn(GameHorseController horse)
    {
        if (m_isLeft && m_isFree && Aside(horse).Length() < Near) m_isLeft = false;
    }

    /// <summary>The way from the line to the horse.</summary>
    Vector3 Aside(GameHorseController horse)
    {
        var gone = (horse.GetCurrentPosition() - m_place) with { Y = 0 };
        return gone - m_way * Vector3.Dot(gone, m_way);
    }
}
