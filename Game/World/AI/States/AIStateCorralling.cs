using Quorvik.Core.Logging;

/// <summary>Runs ahead of the player on a path that is extended as it goes.</summary>
sealed class AIStateCorralling : AAIHorseState
{
    const int PATH_PRUNE_MAX_COUNT = 100, PATH_PRUNE_KEEP_COUNT = 50;
    /// <summary>Seconds until the next attempt if no path was found.</summary>
    const float SearchPause = 1;
    /// <summary>
    /// Metres per second below which the horse counts as blocked, for example by the corner of a fence, and after how many seconds it turns
    /// back. That is enough time to begin a detour, which can be blocked too.
    /// </summary>
    const float BlockedSpeed = 0.4f, BlockedSeconds = 3;

    /// <summary>
    /// For <see cref="WaitsForPlayer"/>: the distance to the player in metres at which the horse stops, and at which it goes on when the
    /// player rides up to it. It stops outside the ring of light in which it gains trust, so that a player who stands still must follow it.
    /// </summary>
    const float StopsAt = 15, GoesOnAt = 8;
    /// <summary>
    /// The end of the path on which the horse leaves a player who stands still: the distance to the player in metres, and the angles that are
    /// tried, in degrees from the straight way. The horse stops long before that end.
    /// </summary>
    const float LeavesTo = 26;
    static readonly float[] s_leavesBy = [0, 35, -35, 70, -70];

    static readonly Quaternion s_rotateLeft = Angles.Yaw(-90), s_rotateRight = Angles.Yaw(90);

    readonly DestinationManager.NearestDestinationFromPointResult m_pathResult = new();
    readonly List<Vector3> m_pathExtensionCorners = [];
    WaypointFollowingDesire? m_waypointFollowingDesire;
    int m_fromDestinationID = -1, m_currentDestinationID = -1;
    double m_nextSearch, m_lastMoved;
    bool m_isWaiting, m_isLeaving;

    /// <summary>The gait while the player is close enough to gain the horse's trust.</summary>
    public int CorrallingActiveGait { get; init; } = 3;
    public int CorrallingWanderGait { get; init; } = 2;

    /// <summary>
    /// Whether the horse goes as slowly as the player, at most at a trot, and waits when the player falls behind. A new player can then
    /// follow it calmly.
    /// </summary>
    public bool WaitsForPlayer { get; set; }

    WaypointNavigationSystem Navigation => AiHorseController.NavigationSystem!;
    GameHorseController Horse => AiHorseController.HorseController!;
    Vector3 AheadOfPlayer => MountHorseManager.Instance is { } player ? player.PlayerHorse.Transform.Forward : Horse.CharacterMotor.Forward;

    public override AIStateType GetStateType() => AIStateType.Corralling;

    public override int GetGaitSpeedLimit()
    {
        if (m_isWaiting) return 0;
        if (WaitsForPlayer && MountHorseManager.Instance is { } player)
            return Math.Clamp(player.PlayerHorse.HorseController.CurrentDesiredGaitIndex, 1, CorrallingWanderGait);
        bool isFollowed = GameplaySystemsManager.GetSystem<CorrallingManager>()?.IsCorrallingHorse == true;
        return isFollowed ? CorrallingActiveGait : CorrallingWanderGait;
    }

    public override void OnStateEnter()
    {
        base.OnStateEnter();
        m_waypointFollowingDesire = GetDesire<WaypointFollowingDesire>();
        (m_nextSearch, m_lastMoved, m_isLeaving) = (0, Clock.Time, false);
        StartNewDynamicPath(AheadOfPlayer);
    }

    public override void UpdateState()
    {
        if (WaitsForPlayer && MountHorseManager.Instance is { } player)
        {
            float distance = Vector3.Distance(player.PlayerHorse.Transform.Position, Horse.GetCurrentPosition());
            bool isPlayerStanding = player.PlayerHorse.HorseController.CurrentSpeed < BlockedSpeed;
            m_isWaiting = distance > (m_isWaiting && !isPlayerStanding ? GoesOnAt : StopsAt);
            if (isPlayerStanding && !m_isWaiting && !m_isLeaving) Leave(player.PlayerHorse.Transform.Position);
            else if (!isPlayerStanding && m_isLeaving)
            {
                m_isLeaving = false;
                StartNewDynamicPath(AheadOfPlayer);
            }
        }
        if (m_isWaiting || Horse.CurrentSpeed > BlockedSpeed) m_lastMoved = Clock.Time;
        bool isBlocked = Clock.Time > m_lastMoved + BlockedSeconds;
        if (isBlocked || !Navigation.HasPath)
        {
            m_isLeaving = false;
            if (isBlocked) AiHorseController.EndDetour();
            StartNewDynamicPath(isBlocked ? -Horse.CharacterMotor.Forward : AheadOfPlayer);
            m_lastMoved = Clock.Time;
            return;
        }
        if (m_waypointFollowingDesire == null)
        {
            Log.Warning(LogID.HORSE_AI, Owner,
                "AIStateCorralling: WaypointFollowingDesire not found in BehaviourProfile, cannot predict path extension.");
            return;
        }
        if (m_isLeaving) return;
        float speedAlong = Vector3.Dot(Horse.CharacterMotor.Velocity, Navigation.CurrentLocationOnPath.SegmentDirection);
        if (Navigation.IsLookaheadPastEndOfPath(m_waypointFollowingDesire.GetLookAheadDistance(speedAlong))) ExtendDynamicPath();
    }

    /// <summary>Walks away from a player who stands still; otherwise its path could lead past the player again and again.</summary>
    void Leave(Vector3 player)
    {
        var here = Horse.GetCurrentPosition();
        var away = Vector3.Normalize((here - player) with { Y = 0 });
        foreach (float angle in s_leavesBy)
        {
            const float above = 10;
            var target = Ground.Below(player + Vector3.Transform(away, Angles.Yaw(angle)) * LeavesTo + Vector3.UnitY * above);
            if (!DestinationManager.Instance.CalculatePath(here, target, m_pathExtensionCorners)) continue;
            Navigation.SetPath(m_pathExtensionCorners, NavigationMode.OneShot);
            m_isLeaving = true;
            return;
        }
    }

    void StartNewDynamicPath(Vector3 ahead)
    {
        Navigation.ClearPath();
        if (Clock.Time < m_nextSearch) return;
        if (!DestinationManager.Instance.FindNearestDestinationTowardsDirection(Horse.GetCurrentPosition(), ahead,
            UnlocksManager.Instance.UnlockedLocationsMask, m_pathResult, DestinationManager.USUAL_SEARCH_COUNT))
        {
            Log.Error(LogID.HORSE_AI, Owner, "AIStateCorralling: Could not find initial path.");
            m_nextSearch = Clock.Time + SearchPause;
            return;
        }
        (m_fromDestinationID, m_currentDestinationID) = (-1, m_pathResult.DestinationID);
        Navigation.SetPath(m_pathResult.Path, NavigationMode.OneShot);
    }

    void ExtendDynamicPath()
    {
        if (Navigation.GetWaypointCount() < 2) return;
        var forward = Horse.CharacterMotor.Forward;
        var turn = Quorvik.Core.Chance.Random.Next(3) switch
        {
            0 => forward,
            1 => Vector3.Transform(forward, s_rotateLeft),
            _ => Vector3.Transform(forward, s_rotateRight),
        };
        var destinations = DestinationManager.Instance;
        int next = destinations.FindBestRandomDestinationTowardsDirection(m_fromDestinationID, m_currentDestinationID, forward, turn,
            UnlocksManager.Instance.UnlockedLocationsMask);
        if (next == m_currentDestinationID || !destinations.CalculatePath(Navigation.GetLastWaypoint(),
            destinations.GetDestinationPosition(next), m_pathExtensionCorners)) return;
        Navigation.AppendPath(m_pathExtensionCorners);
        (m_fromDestinationID, m_currentDestinationID) = (m_currentDestinationID, next);
        if (Navigation.GetWaypointCount() > PATH_PRUNE_MAX_COUNT) Navigation.PrunePathFromStart(PATH_PRUNE_KEEP_COUNT);
    }
}
