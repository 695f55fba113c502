/// <summary>A horse gets a speed bonus after some time on a trail, and loses it some time after it has left the trail.</summary>
sealed class TrailBonus
{
    float m_swiftProgress, m_swiftOffTrailTimer, m_swiftStateTime;

    public bool IsActive { get; private set; }

    /// <param name="horse">Its settings contain the times.</param>
    public void Update(GameHorseController horse, float deltaTime)
    {
        bool isOnTrail = horse.CurrentGroundType == GroundType.Trail;
        m_swiftStateTime += deltaTime;
        if (IsActive)
        {
            float most = horse.m_swiftDeactivationThreshold;
            m_swiftOffTrailTimer = Math.Clamp(m_swiftOffTrailTimer + (isOnTrail ? -deltaTime : deltaTime), 0, most);
            if (m_swiftStateTime >= horse.m_swiftMinActiveTime && m_swiftOffTrailTimer >= most) Set(false);
        }
        else if (m_swiftStateTime >= horse.m_swiftMinInactiveTime)
        {
            float most = horse.m_swiftActivationThreshold;
            m_swiftProgress = Math.Clamp(m_swiftProgress + (isOnTrail ? deltaTime : -deltaTime), 0, most);
            if (m_swiftProgress >= most) Set(true);
        }
    }

    void Set(bool isActive)
    {
        IsActive = isActive;
        m_swiftProgress = m_swiftStateTime = m_swiftOffTrailTimer = 0;
    }
}
