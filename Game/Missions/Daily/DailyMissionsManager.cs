using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Core.Time;

/// <summary>Chooses the tasks of each day, and knows which are done and paid. The day changes at midnight UTC.</summary>
sealed class DailyMissionsManager : SceneSingleton<DailyMissionsManager>, ISingletonInitialiser<MissionTasksManager>
{
    /// <summary>All tasks of a day can be done at once.</summary>
    public const int DAILY_OBJECTIVE_NUM = 1;
    const float MISSION_CHECK_TIME = 5;

    float m_missionCheckTimer;
    bool m_initialised;

    /// <summary>There are other tasks.</summary>
    public event Action? OnDailyMissionsChanged;
    /// <summary>Given the objective, or the whole set for the bonus.</summary>
    public event Action<string>? OnDailyMissionClaimed;
    public event Action<APlayerTaskMissionObjective?>? OnLastSelectedMissionObjectiveChanged;

    /// <summary>The one that the player went for last, while it is open.</summary>
    public APlayerTaskMissionObjective? LastSelectedMissionObjective
    {
        get;
        set
        {
            field = value;
            OnLastSelectedMissionObjectiveChanged?.Invoke(value);
        }
    }

    /// <summary>Null until there are tasks for the player.</summary>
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

    /// <summary>Those of today, in the order of the table.</summary>
    public List<MissionObjective> GetObjectives() =>
        ObjectiveSet == null ? [] : BalancingManager.Get<MissionObjectiveTable>().GetAllObjectivesForMission(ObjectiveSet.MissionID);

    /// <summary>The first that is still to be done.</summary>
    public APlayerTaskMissionObjective? GetTopAvailableMission() => GetTasks().Find(task => !task.IsComplete());

    public static RewardDef? GetRewardForObjective(string objectiveID) =>
        BalancingManager.Get<DailyObjectiveRewardTable>().TryGet(objectiveID, out var row)
            ? RewardManager.Instance.GetRewardDef(row.RewardID) : null;

    public RewardDef? GetBonusReward() =>
        ObjectiveSet is { BonusRewardID.Length: > 0 } ? RewardManager.Instance.GetRewardDef(ObjectiveSet.BonusRewardID) : null;

    public static bool HasNewObjectives => State.IsNew;

    public void MarkObjectivesSeen()
    {
        if (!State.IsNew) return;
        State.IsNew = false;
        OnDailyMissionsChanged?.Invoke();
    }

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

    /// <summary>How many rewards wait. When all is done, there are no tasks any more that could tell.</summary>
    public int GetUnclaimedCompletedObjectives()
    {
        if (!IsDailyMissionsUnlocked()) return 0;
        if (!HasCompletedAllDailyObjectives())
            return GetTasks().Count(task => task.IsComplete() && !IsObjectiveRewardClaimed(task.ObjectiveID));
        // The bonus comes with all that was left.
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

    /// <summary>A clock that was set back brings no other day.</summary>
    public static bool ReadyForNewMissions(DateTime now) => State.CurrentObjectiveSetDate.ToDateTime().Date < now.Date;

    /// <summary>Nothing changes while the player is not ready for them, or when there are none for his level.</summary>
    public void SetupNewDailyMissions(DateTime now)
    {
        if (IsDailyMissionsUnlocked() && GetRandomObjectiveSet() is { } next) Begin(next, now);
    }

    /// <summary>In place of those that were there.</summary>
    internal void Begin(DailyObjectivesSet next, DateTime now)
    {
        LastSelectedMissionObjective = null;
        if (GetTasks().Exists(static task => !task.IsComplete() && task.GetProgress() > 0))
            GameState.Instance.Diary.Deeds[EveningDeed.ErrandLeft] = "";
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
        // A saved game may have lost some.
        if (ObjectiveSet != null && !State.IsDailyMissionsCompleted) CreateTasks(ObjectiveSet);
        CheckForDailyMissionsUpdate();
    }

    /// <summary>None comes again before all others were there. Null when there is none for the player's levels.</summary>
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
