using Quorvik.Core.Logging;

/// Where the ride leads: keeps the horse in the dale, remembers where it is, and counts how far it has come.
sealed partial class PlayerGameHorseController
{
    /// <summary>Metres around a horse on a ledge in which a trail is looked for.</summary>
    const float RescueReach = 400;
    /// <summary>Seconds of trying to get off a ledge.</summary>
    const float LedgePatience = 3.5f;
    /// <summary>Of the stick: less to a side only goes on ahead.</summary>
    const float Sideways = 0.5f;
    /// <summary>Land that rises or falls by more within two metres is a cliff.</summary>
    const float Cliff = 1.5f;

    Vector3 m_triedFrom;
    float m_triedFor;

    float m_saveHorsePositionTimer, m_positionHistoryTimer;
    Vector3? m_prevPosition;
    ZoneId? m_currentZoneID;
    double m_lastTimePlayerZoneUpdated = double.MinValue;
    float m_currentStretch;
    GameMode m_currentGameMode = GameMode.Befriending;

    public float HorseSavePositionPeriodSeconds { get; init; } = 10;
    /// <summary>A horse that has fallen this deep is brought back.</summary>
    public float KillPlaneYHeight { get; init; } = -10;
    public float SavePositionNavMeshSampleRadius { get; init; } = 5;
    public uint SavePositionNavMeshAreaMask { get; init; } = ValleyAreas.Ground | ValleyAreas.Trail;
    public float ZoneUpdateIntervalSeconds { get; init; } = 1;
    /// <summary>Metres after which horse and rider know each other better; 0 for never.</summary>
    public float StretchLength { get; private set; }

    /// <summary>The first one comes as soon as the player sits on a horse.</summary>
    public static event Action<ZoneId>? OnPlayerZoneChanged;
    /// <summary>Metres since the last frame.</summary>
    public static event Action<float>? OnDistanceTravelled;

    public ZoneId? CurrentZoneID => m_currentZoneID;

    /// <param name="force">Otherwise only after a while, as one rides from place to place.</param>
    public void UpdateCurrentZoneID(bool force)
    {
        if (!force && Clock.Time - m_lastTimePlayerZoneUpdated < ZoneUpdateIntervalSeconds) return;
        m_lastTimePlayerZoneUpdated = Clock.Time;
        if (!m_horse || !ZoneManager.Exists) return;
        var zone = ZoneManager.Instance.GetZoneIdAtPosition(m_horse.GetCurrentPosition());
        bool isNew = m_currentZoneID?.ZoneMask != zone.ZoneMask;
        m_currentZoneID = zone;
        if (isNew) OnPlayerZoneChanged?.Invoke(zone);
    }

    /// <summary>The next ride begins there; nothing is kept of a horse that stands where none can stand.</summary>
    public void SavePlayerHorsePosition()
    {
        if (m_horse && NavMesh.Nearest(m_horse.GetCurrentPosition(), SavePositionNavMeshSampleRadius,
            SavePositionNavMeshAreaMask, out var place))
            ScoutingManager.Instance.UpdatePlayerHorseTransform(place, m_horse.GetCurrentRotation());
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
        // In a race nobody is moved for nothing.
        if (m_currentGameMode == GameMode.Befriending) LeaveLedge(horse);
        if (Utils.UpdateTimer(ref m_saveHorsePositionTimer))
        {
            m_saveHorsePositionTimer = HorseSavePositionPeriodSeconds;
            SavePlayerHorsePosition();
        }
        CountDistance(horse.GetCurrentPosition());
        LogPosition(horse.GetCurrentPosition());
        UpdateCurrentZoneID(force: false);
    }

    /// <summary>For the map of where players ride.</summary>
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

    /// <summary>
    /// Between cliffs a horse can come to a ledge that leads nowhere. Who has tried for a while finds himself on the nearest
    /// trail.
    /// </summary>
    void LeaveLedge(GameHorseController horse)
    {
        var place = horse.GetCurrentPosition();
        if (Vector3.DistanceSquared(place, m_triedFrom) > 1) (m_triedFrom, m_triedFor) = (place, 0);
        // Who only urges it on towards the brink is refused, and right so. A stick is pushed ahead on every ride: only its sides count.
        if (MathF.Abs(m_playerInput.GetVector2Value(HxInputAction.HorseSteering).X) < Sideways) return;
        m_triedFor += Clock.Delta;
        if (m_triedFor < LedgePatience) return;
        m_triedFor = 0;
        // On gentle ground it only stands before something, and will turn.
        if (!IsAtCliff(place) || !NavMesh.Nearest(place, RescueReach, ValleyAreas.Trail, out var trail)) return;
        // The nearest trail may lie in a location that is still closed.
        horse.OverridePosition(DestinationManager.Instance.ValidatePositionOnNavmesh(trail,
            UnlocksManager.Instance.UnlockedLocationsMask, DestinationManager.USUAL_SEARCH_COUNT));
        StopHorse(true);
    }

    static bool IsAtCliff(Vector3 place)
    {
        for (int side = 0; side < 8; side++)
        {
            var beside = place + Vector3.Transform(new(0, 0, 2), Angles.Yaw(side * 45));
            for (int land = 0; land < Terrain.All.Count; land++)
                if (Terrain.All[land].Height(beside, out float height, out _) && MathF.Abs(height - place.Y) > Cliff) return true;
        }
        return false;
    }

    /// <summary>Nobody has ridden that way.</summary>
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
        OnDistanceTravelled?.Invoke(moved);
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
        int xp = BalancingManager.Get<BondXPSourcesTable>().TryGetXPForBondingActivity(BondingActivity.Riding);
        HxAnalytics.Gameplay.End.RidingBondXPGained += BondingManager.Instance.GrantBondExp(horse, xp, "", true, 0);
    }
}
