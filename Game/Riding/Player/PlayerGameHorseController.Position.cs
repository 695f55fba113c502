using Quorvik.Core.Logging;

/// <summary>
/// The position of the player's horse: keeps it within the valley, saves where it is, and measures the distance it covers.
/// </summary>
sealed partial class PlayerGameHorseController
{
    float m_saveHorsePositionTimer, m_positionHistoryTimer;
    Vector3? m_prevPosition;
    ZoneId? m_currentZoneID;
    double m_lastTimePlayerZoneUpdated = double.MinValue;
    float m_currentStretch;
    GameMode m_currentGameMode = GameMode.Befriending;

    public float HorseSavePositionPeriodSeconds { get; init; } = 10;
    /// <summary>A horse that falls below this height is put back on the ground.</summary>
    public float KillPlaneYHeight { get; init; } = -10;
    public float SavePositionNavMeshSampleRadius { get; init; } = 5;
    /// <summary>RiddenHorse sets it.</summary>
    public float ZoneUpdateIntervalSeconds { get; init; } = 1;
    /// <summary>Metres after which riding counts as an activity for the bond between player and horse; 0 if it never does.</summary>
    public float StretchLength { get; private set; }

    /// <summary>Raised when the player enters another zone, and once when the player mounts the horse.</summary>
    public static event Action<ZoneId>? OnPlayerZoneChanged { add => s_zoneChanged.Add(value); remove => s_zoneChanged.Remove(value); }
    /// <summary>Raised in each frame in which the horse moved. Argument: the distance in metres.</summary>
    public static event Action<float>? OnDistanceTravelled { add => s_travelled.Add(value); remove => s_travelled.Remove(value); }

    public ZoneId? CurrentZoneID => m_currentZoneID;

    /// <param name="force">Updates the zone at once; otherwise only after some time.</param>
    public void UpdateCurrentZoneID(bool force)
    {
        if (!force && Clock.Time - m_lastTimePlayerZoneUpdated < ZoneUpdateIntervalSeconds) return;
        m_lastTimePlayerZoneUpdated = Clock.Time;
        if (!m_horse || !ZoneManager.Exists) return;
        var zone = ZoneManager.Instance.GetZoneIdAtPosition(m_horse.GetCurrentPosition());
        if (!force && IsBeforeBorder(zone)) return;
        bool isNew = m_currentZoneID?.ZoneMask != zone.ZoneMask;
        m_currentZoneID = zone;
        if (isNew) s_zoneChanged.All?.Invoke(zone);
    }

    /// <summary>
    /// The zones are coarser than the closed borders. A horse that has stopped at one may seem to be in the closed region, but it can't be.
    /// </summary>
    bool IsBeforeBorder(ZoneId zone) => m_currentGameMode == GameMode.Befriending && m_currentZoneID is { } here
        && UnlocksManager.Instance.IsLocationUnlocked(here.ZoneMask) && !UnlocksManager.Instance.IsLocationUnlocked(zone.ZoneMask);

    /// <summary>
    /// Saves the position at which the next ride begins. Keeps the old one if there is no open ground near the horse, for example in the
    /// river or in a thicket.
    /// </summary>
    public void SavePlayerHorsePosition()
    {
        if (m_horse && NavMesh.Nearest(m_horse.GetCurrentPosition(), SavePositionNavMeshSampleRadius,
            SavePositionNavMeshAreaMask(), out var place))
            ScoutingManager.Instance.UpdatePlayerHorseTransform(place, m_horse.GetCurrentRotation());
    }

    /// <summary>Open ground, but not behind a closed border.</summary>
    static uint SavePositionNavMeshAreaMask()
    {
        uint areas = 0;
        foreach (var location in ValleyMap.Current.Locations)
            if (UnlocksManager.Instance.IsLocationUnlocked(location.Bit)) areas |= ValleyAreas.StartsIn(location.Id);
        return areas;
    }

    void BeginJourney(IGameModeContext? mode)
    {
        m_currentGameMode = mode?.GetGameMode() ?? GameMode.None;
        m_saveHorsePositionTimer = m_currentGameMode == GameMode.Befriending ? HorseSavePositionPeriodSeconds : 0;
        m_positionHistoryTimer = BalancingManager.Exists ? PositionHistoryInterval() : 0;
        StretchLength = BalancingManager.Exists ? BalancingManager.Get<BondXPSourcesTable>()
            .TryGetCooldownForBondingActivity(BondingActivity.Riding) : 0;
        GameManager.OnReloadGameplay += OnReloadGameplay;
        GameManager.OnGameplayExited += OnReloadGameplay;
    }

    void OnReloadGameplay()
    {
        if (m_currentGameMode == GameMode.Befriending) SavePlayerHorsePosition();
    }

    void UpdateJourney(GameHorseController horse)
    {
        if (horse.GetCurrentPosition().Y <= KillPlaneYHeight) BringBack(horse);
        if (Utils.UpdateTimer(ref m_saveHorsePositionTimer))
        {
            m_saveHorsePositionTimer = HorseSavePositionPeriodSeconds;
            SavePlayerHorsePosition();
        }
        CountDistance(horse.GetCurrentPosition());
        LogPosition(horse.GetCurrentPosition());
        UpdateCurrentZoneID(force: false);
    }

    /// <summary>Sends the position to analytics from time to time, for a heat map of where players ride.</summary>
    void LogPosition(Vector3 position)
    {
        if (!Utils.UpdateTimer(ref m_positionHistoryTimer)) return;
        m_positionHistoryTimer = PositionHistoryInterval();
        HxAnalytics.Gameplay.LogPosition(WholePosition.Floor(position), m_positionHistoryTimer,
            BalancingSettings.Instance.Scouting.HistoricalPositions);
    }

    float PositionHistoryInterval()
    {
        switch (m_currentGameMode)
        {
            case GameMode.Befriending: return BalancingSettings.Instance.Scouting.ScoutingPositionHistoryInterval;
            case GameMode.TimeTrials or GameMode.FlagChase or GameMode.BarrelRacing:
                return BalancingSettings.Instance.Scouting.TimeTrialPositionHistoryInterval;
            default:
                Log.Error(LogID.HX_CORE, "PlayerGameHorseController::ResetPositionHistoryTimer() Unhandled GameMode: {0}",
                    m_currentGameMode);
                return 0;
        }
    }

    void BringBack(GameHorseController horse)
    {
        horse.OverridePosition(DestinationManager.Instance.ValidatePositionOnNavmesh(horse.GetCurrentPosition(),
            UnlocksManager.Instance.UnlockedLocationsMask, DestinationManager.USUAL_SEARCH_COUNT));
        StopHorse(true);
    }

    /// <summary>The horse was moved to another place: that distance doesn't count as ridden.</summary>
    void OnHorsePlaced()
    {
        m_prevPosition = null;
        UpdateCurrentZoneID(force: true);
    }

    void CountDistance(Vector3 position)
    {
        float moved = m_prevPosition is { } before ? Vector3.Distance(before, position) : 0;
        m_prevPosition = position;
        if (moved < 1e-5f) return;
        s_travelled.All?.Invoke(moved);
        HxAnalytics.Gameplay.End.DistanceTravelled += moved;
        m_currentStretch += moved;
        if (StretchLength <= 0 || m_currentStretch < StretchLength || m_currentGameMode != GameMode.Befriending) return;
        m_currentStretch -= StretchLength;
        GrowTogether();
    }

    static void GrowTogether()
    {
        if (GameplaySystemsManager.GetSystem<GameManager>()?.CurrentHorse is not {
            State: PlayerHorseModel.HorseState.Owned_Rehabilitated } horse) return;
        horse.SetBondActivityLastCompleteTime((int)BondingActivity.Riding, HxTimeKeeper.Instance.GetReliableTimeSinceEpoch());
        int xp = BalancingManager.Get<BondXPSourcesTable>().TryGetXPForBondingActivity(BondingActivity.Riding);
        HxAnalytics.Gameplay.End.RidingBondXPGained += BondingManager.Instance.GrantBondExp(horse, xp, "", true, 0);
    }
}
