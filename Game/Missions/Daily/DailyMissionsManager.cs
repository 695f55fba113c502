using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Core.Time;

/// <summary>Selects the daily missions and tracks which are complete and rewarded. The day changes at midnight UTC.</summary>
sealed class DailyMissionsManager : SceneSingleton<DailyMissionsManager>, ISingletonInitialiser<MissionTasksManager>
{
    /// <summary>All daily missions belong to the same step, so they can be done in any order.</summary>
    public const int DAILY_OBJECTIVE_NUM = 1;
    const float MISSION_CHECK_TIME = 5;

    float m_missionCheckTimer;
    bool m_initialised;

    /// <summary>Raised when there are new missions.</summary>
    public event Action? OnDailyMissionsChanged;
    /// <summary>The argument is the ID of the objective, or that of the whole set for the bonus.</summary>
    public event Action<string>? OnDailyMissionClaimed;
    public event Action<APlayerTaskMissionObjective?>? OnLastSelectedMissionObjectiveChanged;

    /// <summary>The mission that the player selected last; null when it is complete.</summary>
    public APlayerTaskMissionObjective? LastSelectedMissionObjective
    {
        get;
        set
        {
            field = value;
            OnLastSelectedMissionObjectiveChanged?.Invoke(value);
        }
    }

    /// <summary>Null until the daily missions are unlocked.</summary>
    public DailyObjectivesSet? ObjectiveSet { get; private set; }

    public static DailyMissionsModel Progress => GameState.Instance.DailyMissions;
    static DailyMissionsModel.DailyMissionsProgress State => Progress.Progress;

    public Task<bool> Initialise(MissionTasksManager missions)
    {
        SetupMissions();
        missions.OnMissionObjectiveComplete += OnMissionObjectiveComplete;
        PlayerTaskManager.Instance.OnTaskCompleted += OnTaskCompleted;
        MissionCommands.Add();
        m_initialised = true;
        Log.Info(LogID.BOOT, "Initialise DailyMissionManager finished");
        return Task.FromResult(true);
    }

    public bool IsDailyMissionsUnlocked()
    {
        if (!HxTutorialManager.Instance.IsFTUEComplete()) return false;
        if (!PlayerXPManager.Exists) return !string.IsNullOrEmpty(State.ObjectiveSetId);
        return PlayerXPManager.Instance.GetPlayerLevel()
            >= BalancingManager.Get<GameFeatureUnlockTable>().GetUnlockLevel(GameFeature.DailyMissions);
    }

    public bool IsDailyMission(string missionId) => ObjectiveSet?.MissionID == missionId;

    /// <summary>The missions of today, in the order of the table.</summary>
    public List<MissionObjective> GetObjectives() =>
        ObjectiveSet == null ? [] : BalancingManager.Get<MissionObjectiveTable>().GetAllObjectivesForMission(ObjectiveSet.MissionID);

    /// <summary>The first incomplete mission.</summary>
    public APlayerTaskMissionObjective? GetTopAvailableMission() => GetTasks().Find(task => !task.IsComplete());

    public static RewardDef? GetRewardForObjective(string objectiveID) =>
        BalancingManager.Get<DailyObjectiveRewardTable>().TryGet(objectiveID, out var row)
            ? RewardManager.Instance.GetRewardDef(row.RewardID) : null;

    public RewardDef? GetBonusReward() =>
        ObjectiveSet is { BonusRewardID.Length: > 0 } ? RewardManager.Instance.GetRewardDef(ObjectiveSet.BonusRewardID) : null;

    public static bool HasCompletedAllDailyObjectives() => State.IsDailyMissionsCompleted;
    public bool HasCollectedAllDailyObjectives() =>
        GetObjectives().TrueForAll(objective => IsObjectiveRewardClaimed(objective.ObjectiveID));
    public static bool IsObjectiveRewardClaimed(string objectiveID) => State.ClaimedObjectives.Contains(objectiveID);
    public static bool HasCollectedBonusReward() => State.ClaimedBonusReward;

    public void GetNumberOfDailyObjectivesCompleted(out int completed, out int objectiveCount)
    {
        objectiveCount = GetObjectives().Count;
        completed = objectiveCount - GetTasks().Count(task => !task.IsComplete());
    }

    /// <summary>
    /// The number of rewards to claim. Computed from the table when all missions are complete, because their tasks have been removed then.
    /// </summary>
    public int GetUnclaimedCompletedObjectives()
    {
        if (!IsDailyMissionsUnlocked()) return 0;
        if (!HasCompletedAllDailyObjectives())
            return GetTasks().Count(task => task.IsComplete() && !IsObjectiveRewardClaimed(task.ObjectiveID));
        // The bonus includes all remaining rewards, and counts as at least one.
        return HasCollectedBonusReward() ? 0
            : Math.Max(GetObjectives().Count(objective => !IsObjectiveRewardClaimed(objective.ObjectiveID)), 1);
    }

    public void SetClaimedObjectiveReward(string objectiveID)
    {
        Progress.ObjectiveRewardClaimed(objectiveID);
        OnDailyMissionClaimed?.Invoke(objectiveID);
    }

    public void SetClaimedBonusReward()
    {
        State.ClaimedBonusReward = true;
        OnDailyMissionClaimed?.Invoke(State.ObjectiveSetId ?? "");
    }

    public void CheckForDailyMissionsUpdate()
    {
        if (!GameState.Exists || !HxTimeKeeper.Exists) return;
        var now = HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
        if (ReadyForNewMissions(now)) SetupNewDailyMissions(now);
    }

    /// <summary>Setting the clock back doesn't start a new day.</summary>
    public static bool ReadyForNewMissions(DateTime now) => State.CurrentObjectiveSetDate.ToDateTime().Date < now.Date;

    /// <summary>Does nothing before the daily missions are unlocked, or when there are none for the player's level.</summary>
    public void SetupNewDailyMissions(DateTime now)
    {
        if (IsDailyMissionsUnlocked() && GetRandomObjectiveSet() is { } next) Begin(next, now);
    }

    /// <summary>Replaces the current missions.</summary>
    internal void Begin(DailyObjectivesSet next, DateTime now)
    {
        LastSelectedMissionObjective = null;
        if (ObjectiveSet != null)
            MissionTasksManager.Instance.RemoveMissionObjectiveTasks(ObjectiveSet.MissionID, DAILY_OBJECTIVE_NUM, isStory: false);
        ObjectiveSet = next;
        Progress.SetupObjectiveSet(next.DailySetID, new DateTimeOffset(now, TimeSpan.Zero).ToUnixTimeSeconds());
        CreateTasks(next);
        OnDailyMissionsChanged?.Invoke();
    }

    protected override void OnLateUpdate()
    {
        if (!m_initialised || !HxTimeKeeper.Exists || !HxTimeKeeper.Instance.IsInitialised) return;
        m_missionCheckTimer -= Clock.RealDelta;
        if (m_missionCheckTimer > 0) return;
        m_missionCheckTimer = MISSION_CHECK_TIME;
        CheckForDailyMissionsUpdate();
    }

    static void CreateTasks(DailyObjectivesSet set) => MissionTasksManager.Instance.CreateMissingRuntimeTasksForMission(set.MissionID,
        DAILY_OBJECTIVE_NUM, MissionTasksManager.Instance.DailyTasks, storyline: "");

    void SetupMissions()
    {
        if (string.IsNullOrEmpty(State.ObjectiveSetId))
        {
            SetupNewDailyMissions(HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch());
            return;
        }
        ObjectiveSet = BalancingManager.Get<DailyObjectiveTable>().GetObjectiveSet(State.ObjectiveSetId);
        // Tasks may be missing in a damaged saved game, so they are created again.
        if (ObjectiveSet != null && !State.IsDailyMissionsCompleted) CreateTasks(ObjectiveSet);
        CheckForDailyMissionsUpdate();
    }

    /// <summary>Sets aren't repeated until all have been used. Null when there is none for the player's levels.</summary>
    static DailyObjectivesSet? GetRandomObjectiveSet()
    {
        var valid = BalancingManager.Get<DailyObjectiveTable>().GetValidSets(PlayerXPManager.Instance.GetPlayerLevel(),
            ClosetXPManager.Instance.GetClosetLevel());
        if (valid.Count == 0) return null;
        if (State.RecentlyUsedSets.Count >= valid.Count) Progress.ClearRecentlyUsedSets();
        valid.RemoveAll(set => State.RecentlyUsedSets.Contains(set.DailySetID));
        return valid[Chance.Random.Next(valid.Count)];
    }

    List<APlayerTaskMissionObjective> GetTasks() => ObjectiveSet == null ? []
        : MissionTasksManager.Instance.GetTasksForMission(ObjectiveSet.MissionID, DAILY_OBJECTIVE_NUM);

    void OnMissionObjectiveComplete(string missionID, int objectiveNum)
    {
        if (IsDailyMission(missionID)) State.IsDailyMissionsCompleted = true;
    }

    void OnTaskCompleted(APlayerTask task)
    {
        if (task == LastSelectedMissionObjective) LastSelectedMissionObjective = null;
    }
}
