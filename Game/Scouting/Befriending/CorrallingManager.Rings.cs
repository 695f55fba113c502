using static ScoutingSessionModel;

/// <summary>The three distances around the player at which a wild horse is found, can be followed, and gains trust.</summary>
partial class CorrallingManager
{
    // In the order in which the horses came into range.
    readonly List<Horse3DInstanceGameAI> m_horsesInFoundProximity = [], m_horsesInCorralVisibleProximity = [],
        m_horsesInCorralActiveProximity = [];
    readonly HashSet<ScoutedHorse> m_horsesNearbyAlreadyNotified = [];
    float m_corrallingActiveProximity = 15, m_ringSizeMultiplier = 1;
    bool m_radiusChanged;

    /// <summary>In metres.</summary>
    public float FoundHorseProximity { get; init; } = 25;
    public float CorrallingVisibleProximity { get; init; } = 20;
    public float CorrallingActiveProximity => m_corrallingActiveProximity * m_ringSizeMultiplier;
    public int NearbyHorseCount => m_horsesInFoundProximity.Count;

    /// <summary>Increases the distance at which horses gain trust by this share of its current value, until the ride ends.</summary>
    public void IncreaseBaseBefriendingRadius(float percentageIncrease)
    {
        m_corrallingActiveProximity += m_corrallingActiveProximity * percentageIncrease;
        m_radiusChanged = true;
    }

    void SetRingSize(float multiplier)
    {
        if (m_ringSizeMultiplier == multiplier) return;
        (m_ringSizeMultiplier, m_radiusChanged) = (multiplier, true);
    }

    void ListenToRings()
    {
        var near = ProximityManager.Instance;
        near.RegisterProximityListener<IndicatorUncertaintyArea>(ProximityManager.Rider, OnUncertaintyAreaChanged, 0);
        near.RegisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnFoundRingChanged, FoundHorseProximity);
        near.RegisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnVisibleRingChanged, CorrallingVisibleProximity);
        near.RegisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnActiveRingChanged, CorrallingActiveProximity);
    }

    void LeaveRings()
    {
        if (!ProximityManager.Exists) return;
        var near = ProximityManager.Instance;
        near.UnregisterProximityListener<IndicatorUncertaintyArea>(ProximityManager.Rider, OnUncertaintyAreaChanged);
        near.UnregisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnFoundRingChanged);
        near.UnregisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnVisibleRingChanged);
        near.UnregisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnActiveRingChanged);
    }

    /// <summary>Registers the listener again with the new distance; it is then told about all horses in range again.</summary>
    void RefreshRings()
    {
        if (!m_radiusChanged) return;
        m_radiusChanged = false;
        var near = ProximityManager.Instance;
        near.UnregisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnActiveRingChanged);
        near.RegisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnActiveRingChanged, CorrallingActiveProximity);
    }

    /// <summary>
    /// Tells the player once about each horse that may be near. While another horse has just been found or befriended, it is left out; the
    /// player is then told when the area is entered again.
    /// </summary>
    void OnUncertaintyAreaChanged(IndicatorUncertaintyArea area, ProximityState state)
    {
        if (state != ProximityState.IsInside || IsCoolingDown || area.Indicator is not HorseMapIndicatorUI { ScoutedHorse: { } horse }
            || horse.State != ScoutedHorseState.Undiscovered || !m_horsesNearbyAlreadyNotified.Add(horse)) return;
        Audio.Once(NearbyHorseSfx);
        s_nearby.All?.Invoke(horse);
    }

    void OnFoundRingChanged(Horse3DInstanceGameAI horse, ProximityState state) => UpdateRing(m_horsesInFoundProximity, horse, state);

    void OnVisibleRingChanged(Horse3DInstanceGameAI horse, ProximityState state)
    {
        if (state != ProximityState.IsInside && horse == m_corrallingHorse) ClearCorrallingHorse(refreshCooldown: false);
        UpdateRing(m_horsesInCorralVisibleProximity, horse, state);
    }

    void OnActiveRingChanged(Horse3DInstanceGameAI horse, ProximityState state)
    {
        bool isHers = horse == m_corrallingHorse, wasInside = m_horsesInCorralActiveProximity.Contains(horse);
        UpdateRing(m_horsesInCorralActiveProximity, horse, state);
        if (!isHers) return;
        if (state == ProximityState.IsInside)
        {
            m_accumulatedActiveTime[horse] = Faded(horse, m_accumulatedActiveTime.GetValueOrDefault(horse));
            m_lastExitTime.Remove(horse);
            s_active.All?.Invoke(horse);
        }
        else if (wasInside)
        {
            m_accumulatedActiveTime[horse] = GetElapsedCorrallingTime();
            m_lastExitTime[horse] = Clock.Time;
            m_timesLeftCorrallingProximityArea++;
            s_inactive.All?.Invoke(horse);
        }
    }

    static void UpdateRing(List<Horse3DInstanceGameAI> ring, Horse3DInstanceGameAI horse, ProximityState state)
    {
        if (state != ProximityState.IsInside) ring.Remove(horse);
        else if (!ring.Contains(horse)) ring.Add(horse);
    }
}
