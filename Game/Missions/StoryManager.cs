using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Will tell the story. Knows already what the player is at while he rides.</summary>
sealed class StoryManager : SceneSingleton<StoryManager>, ISingletonInitialiser<MissionTasksManager>
{
    /// <summary>The one that all others wait for.</summary>
    public const string MAIN_STORYLINE_ID = StoryHubScreen.MainStoryline;

    /// <summary>Given the storyline.</summary>
    public static event Action<string>? OnCurrentObjectiveChanged;
    public event Action<APlayerTaskMissionObjective?>? OnLastSelectedMissionObjectiveChanged;

    public StoryImageDatabase StoryImageDatabase => field ??= StoryImageDatabase.Load();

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

    public Task<bool> Initialise(MissionTasksManager missions)
    {
        PlayerTaskManager.Instance.OnTaskCompleted += OnPlayerTaskCompleted;
        return Task.FromResult(true);
    }

    public static void TellCurrentObjectiveChanged(string storyline) => OnCurrentObjectiveChanged?.Invoke(storyline);

    /// <summary>There is nothing to do in it; so far, in none.</summary>
    public bool HasCompletedAllAvailableMissions(string storyline) => true;

    public StoryMission? GetCurrentMission(string storyline)
    {
        var progress = GameState.Instance.StoryProgress;
        return BalancingManager.Get<StoryMissionTable>().GetMission(storyline, progress.GetCurrentChapterNum(storyline),
            progress.GetCurrentMissionNum(storyline));
    }

    public bool IsMissionUnlocked(StoryMission? mission) => PlayerXPManager.Instance.GetPlayerLevel() >= mission?.MinPlayerLevel;
    public bool IsCurrentMissionUnlocked(string storyline) => IsMissionUnlocked(GetCurrentMission(storyline));

    /// <summary>The first of the current step tells for all.</summary>
    public bool AreCurrentObjectivesUnlocked(string storyline) => GetCurrentMission(storyline) is { } mission
        && BalancingManager.Get<MissionObjectiveTable>()
            .GetFirstMissionObjective(mission.MissionID, CurrentObjectiveNum(storyline)) is { } first
        && MissionTasksManager.Instance.IsObjectiveUnlocked(first);

    /// <summary>What is open in the current step.</summary>
    public List<APlayerTaskMissionObjective> GetCurrentTasks(string storyline)
    {
        if (HasCompletedAllAvailableMissions(storyline) || GetCurrentMission(storyline) is not { } mission) return [];
        if (!IsMissionUnlocked(mission) || !AreCurrentObjectivesUnlocked(storyline)) return [];
        var tasks = MissionTasksManager.Instance.GetTasksForMission(mission.MissionID, CurrentObjectiveNum(storyline));
        tasks.RemoveAll(task => task.IsComplete());
        return tasks;
    }

    /// <summary>What the player sees while riding: what he chose, then what the story asks for, then what the day does.</summary>
    public void GetCurrentMissionObjectiveForHUD(out APlayerTaskMissionObjective? task, out MissionObjective? row)
    {
        task = FindTaskForHUD();
        row = null;
        if (task == null) return;
        string objectiveID = task.ObjectiveID;
        row = BalancingManager.Get<MissionObjectiveTable>().GetMissionObjectives(task.MissionID, task.ObjectiveNum)
            .Find(one => one.ObjectiveID == objectiveID);
        if (row == null) Log.Error(LogID.STORY, "Couldn't find MissionObjective for ObjectiveID: {0}", objectiveID);
    }

    /// <summary>What kind of horse the mission looks for, where the player can do this for it; empty for none.</summary>
    public IReadOnlyList<string> GetHorseTagsRequiredForCurrentMissionObjective(
        RescueHorseWithTagsObjective.RequiredAction actionForUIContext, string storyline)
    {
        var tags = new List<string>();
        foreach (var task in GetCurrentTasks(storyline))
            if (task is PlayerTaskRescueHorseWithTagsObjective rescue
                && BalancingManager.Get<RescueHorseWithTagsObjectiveTable>().GetObjective(task.ObjectiveID)?.Action >= actionForUIContext)
                tags.AddRange(rescue.TagList);
        return tags;
    }

    public bool IsOnLastObjectiveForCurrentMission(string storyline) => false;

    /// <summary>Chapters with a mission that opens at exactly this level.</summary>
    public IReadOnlyList<int> GetChaptersUnlockedForPlayerLevel(int playerLevel, string storyline) => [];

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (PlayerTaskManager.Exists) PlayerTaskManager.Instance.OnTaskCompleted -= OnPlayerTaskCompleted;
    }

    static int CurrentObjectiveNum(string storyline) => GameState.Instance.StoryProgress.GetCurrentObjectiveNum(storyline);

    APlayerTaskMissionObjective? FindTaskForHUD()
    {
        bool isStoryDone = HasCompletedAllAvailableMissions(MAIN_STORYLINE_ID);
        bool isStoryOpen = !isStoryDone && IsCurrentMissionUnlocked(MAIN_STORYLINE_ID) && AreCurrentObjectivesUnlocked(MAIN_STORYLINE_ID);
        if (DailyMissionsManager.HasCompletedAllDailyObjectives() && !isStoryOpen) return null;
        if (LastSelectedMissionObjective is { } story && !story.IsComplete()) return story;
        if (DailyMissionsManager.Instance.LastSelectedMissionObjective is { } daily && !daily.IsComplete()) return daily;
        return isStoryDone ? DailyMissionsManager.Instance.GetTopAvailableMission() : GetCurrentTasks(MAIN_STORYLINE_ID).FirstOrDefault();
    }

    void OnPlayerTaskCompleted(APlayerTask task)
    {
        if (task == LastSelectedMissionObjective) LastSelectedMissionObjective = null;
    }

    [AtStart]
    static void Reset() => OnCurrentObjectiveChanged = null;
}
