using Quorvik.Core.Logging;

namespace Hx.AI;

/// <summary>Runs ahead of the player on a path that is extended as it goes.</summary>
sealed class AIStateCorralling : AAIHorseState
{
    const int PATH_PRUNE_MAX_COUNT = 100, PATH_PRUNE_KEEP_COUNT = 50;
    /// <summary>Below this speed in metres per second, the horse counts as blocked, for example by the corner of a fence.</summary>
    const float BlockedSpeed = 0.4f;
    /// <summary>After so many seconds it turns back. That is enough time to begin a detour, which can be blocked too.</summary>
    const float BlockedSeconds = 3;

    static readonly Quaternion s_rotateLeft = Angles.Yaw(-90), s_rotateRight = Angles.Yaw(90);

    readonly DestinationManager.NearestDestinationFromPointResult m_pathResult = new();
    readonly List<Vector3> m_pathExtensionCorners = [];
    WaypointFollowingDesire? m_waypointFollowingDesire;
    int m_fromDestinationID = -1, m_currentDestinationID = -1;
    double m_lastMoved;

    /// <summary>The gait while the player is close enough to gain the horse's trust.</summary>
    public int CorrallingActiveGait { get; init; } = 3;
    public int CorrallingWanderGait { get; init; } = 2;

    WaypointNavigationSystem Navigation => AiHorseController.NavigationSystem!;
    GameHorseController Horse => AiHorseController.HorseController!;
    Vector3 AheadOfPlayer => MountHorseManager.Instance is { } player ? player.PlayerHorse.Transform.Forward : Horse.CharacterMotor.Forward;

    public override AIStateType GetStateType() => AIStateType.Corralling;

    public override int GetGaitSpeedLimit()
    {
        bool isFollowed = GameplaySystemsManager.GetSystem<CorrallingManager>()?.IsCorrallingHorse == true;
        return isFollowed ? CorrallingActiveGait : CorrallingWanderGait;
    }

    public override void OnStateEnter()
    {
        base.OnStateEnter();
        m_waypointFollowingDesire = GetDesire<WaypointFollowingDesire>();
        m_lastMoved = Clock.Time;
        StartNewDynamicPath(AheadOfPlayer);
    }

    public override void UpdateState()
    {
        if (Horse.CurrentSpeed > BlockedSpeed) m_lastMoved = Clock.Time;
        bool isBlocked = Clock.Time > m_lastMoved + BlockedSeconds;
        if (isBlocked || !Navigation.HasPath)
        {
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
        float speedAlong = Vector3.Dot(Horse.CharacterMotor.Velocity, Navigation.CurrentLocationOnPath.SegmentDirection);
        if (Navigation.IsLookaheadPastEndOfPath(m_waypointFollowingDesire.GetLookAheadDistance(speedAlong))) ExtendDynamicPath();
    }

    void StartNewDynamicPath(Vector3 ahead)
    {
        Navigation.ClearPath();
        if (!DestinationManager.Instance.FindNearestDestinationTowardsDirection(Horse.GetCurrentPosition(), ahead,
            UnlocksManager.Instance.UnlockedLocationsMask, m_pathResult, DestinationManager.USUAL_SEARCH_COUNT))
        {
            Log.Error(LogID.HORSE_AI, Owner, "AIStateCorralling: Could not find initial path.");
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
