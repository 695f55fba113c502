/// <summary>Gaits, and the speeds between them.</summary>
sealed partial class GameHorseController
{
    GaitStats m_currentInterpolatedGaitStat;
    int m_activeLowerGaitIndex;
    bool m_isUsingForwardGaits = true;

    public void SetDesiredGaitIndex(int gaitIndex)
    {
        gaitIndex = Math.Clamp(gaitIndex, 1 - m_backwardsGaits.Length, m_forwardGaits.Length - 1);
        if (gaitIndex == m_currentDesiredGaitIndex) return;
        m_desiredSpeed = gaitIndex < 0 ? -GetDesiredGaitStats(gaitIndex).Speed : GetDesiredGaitStats(gaitIndex).Speed;
        ChangeDesiredGait(gaitIndex);
    }

    public void IncrementDesiredGaitIndex() => SetDesiredGaitIndex(m_currentDesiredGaitIndex + 1);
    public void DecrementDesiredGaitIndex() => SetDesiredGaitIndex(m_currentDesiredGaitIndex - 1);

    /// <summary>Negative to go backwards.</summary>
    public void SetDesiredSpeed(float speed)
    {
        m_desiredSpeed = speed;
        int gaitIndex = GetGaitSpeed(speed);
        if (gaitIndex != m_currentDesiredGaitIndex) ChangeDesiredGait(gaitIndex);
    }

    /// <summary>The gait for a speed.</summary>
    public int GetGaitSpeed(float speed)
    {
        var gaits = speed >= 0 ? m_forwardGaits : m_backwardsGaits;
        for (int gait = gaits.Length - 1; gait > 0; gait--)
            if (gaits[gait - 1].Speed < MathF.Abs(speed)) return speed >= 0 ? gait : -gait;
        return 0;
    }

    public GaitStats GetDesiredGaitStats(int gaitIndex) => gaitIndex >= 0 ? m_forwardGaits[gaitIndex] : m_backwardsGaits[-gaitIndex];

    void ChangeDesiredGait(int gaitIndex)
    {
        m_currentDesiredGaitIndex = gaitIndex;
        OwningPlayerGameHorseController?.RaiseTargetGaitIndexChanged(gaitIndex);
    }

    void UpdateInterpolatedGaitStat(float speed)
    {
        if (speed >= 0 != m_isUsingForwardGaits)
        {
            m_isUsingForwardGaits = !m_isUsingForwardGaits;
            m_activeLowerGaitIndex = 0;
        }
        var gaits = m_isUsingForwardGaits ? m_forwardGaits : m_backwardsGaits;
        if (gaits.Length < 2)
        {
            m_currentInterpolatedGaitStat = gaits.Length == 0 ? default : gaits[0];
            return;
        }
        float size = MathF.Abs(speed);
        if (size < gaits[m_activeLowerGaitIndex].Speed || size > gaits[m_activeLowerGaitIndex + 1].Speed)
            m_activeLowerGaitIndex = FindLowerGait(gaits, size);
        ref var lower = ref gaits[m_activeLowerGaitIndex];
        ref var upper = ref gaits[m_activeLowerGaitIndex + 1];
        if (size > upper.Speed) m_currentInterpolatedGaitStat = gaits[^1];
        else
        {
            float span = upper.Speed - lower.Speed, share = span == 0 ? 0 : Math.Clamp((size - lower.Speed) / span, 0, 1);
            m_currentInterpolatedGaitStat = GaitStats.Lerp(lower, upper, share) with { Speed = speed };
        }
    }

    static int FindLowerGait(GaitStats[] gaits, float speed)
    {
        for (int gait = 0; gait < gaits.Length - 1; gait++)
            if (speed <= gaits[gait + 1].Speed) return gait;
        return gaits.Length - 2;
    }
}
