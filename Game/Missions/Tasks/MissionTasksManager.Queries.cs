using static RescueHorseWithTagsObjective;

/// <summary>What screens want to know of the tasks. Lists are new ones, and keep what they hold.</summary>
sealed partial class MissionTasksManager
{
    public List<APlayerTaskMissionObjective> GetTasksForMission(string missionID, int objectiveNum) =>
        m_missionTasks.FindAll(task => task.MissionID == missionID && task.ObjectiveNum == objectiveNum);

    public APlayerTaskMissionObjective? GetMissionTaskByGUID(string guid) => m_missionTasks.Find(task => task.ObjectiveGUID == guid);

    public List<APlayerTaskMissionObjective> GetTraitLevelUpTasksForHorse(long horseID) =>
        m_missionTasks.FindAll(task => task.TraitHorseID == horseID);

    /// <summary>Those that still want photos.</summary>
    public List<PlayerTaskPhotoObjective> GetAllPhotoTasks() => [.. OpenTasks<PlayerTaskPhotoObjective>()];

    /// <summary>What the photographer is after: the one that the player chose, else one of the story, else one of the day.</summary>
    public MissionObjective? GetCurrentPhotoMission(out bool isStoryMission)
    {
        isStoryMission = false;
        if (DailyMissionsManager.Instance.LastSelectedMissionObjective is PlayerTaskPhotoObjective daily && !daily.IsComplete())
            return RowOf(daily);
        isStoryMission = true;
        if (StoryManager.Instance.LastSelectedMissionObjective is PlayerTaskPhotoObjective story && !story.IsComplete())
            return RowOf(story);
        var tasks = GetAllPhotoTasks();
        if (tasks.Find(task => !DailyMissionsManager.Instance.IsDailyMission(task.MissionID)) is { } first) return RowOf(first);
        isStoryMission = false;
        return tasks.Count > 0 ? RowOf(tasks[^1]) : null;
    }

    /// <param name="actionForUIContext">What the player could do with a horse where this is asked; later steps count, too.</param>
    public List<string> GetTagsForCurrentRescueHorseMissionTasks(RequiredAction actionForUIContext)
    {
        var tags = new List<string>();
        foreach (var task in OpenTasks<PlayerTaskRescueHorseWithTagsObjective>())
            if (RescueRow(task, actionForUIContext) != null) tags.AddRange(task.TagList);
        return tags;
    }

    /// <summary>The mission at hand asks for such a horse.</summary>
    /// <param name="includeCustomHorse">Also one that is asked for by name.</param>
    /// <param name="isHorseSelectScreen">It is being chosen for a race or a competition.</param>
    public bool DoesHorseFulfilCurrentMission(HorseModel horse, RequiredAction actionForUIContext, bool includeCustomHorse,
        bool isHorseSelectScreen)
    {
        if (includeCustomHorse && horse is { IsCustomHorseFromObjective: true, CustomHorseID.Length: > 0 })
            foreach (var task in OpenTasks<APlayerTaskMissionObjective>())
                if (AsksForByName(task, horse, actionForUIContext, isHorseSelectScreen)) return true;
        var tags = GetTagsForCurrentRescueHorseMissionTasks(actionForUIContext);
        return tags.Count > 0 && TagManager.DoesHorseHaveAnyTags(horse, tags, includeVisuals: true, includeCosmetics: false);
    }

    /// <summary>The story brings the horse home now or later. Some friends of the story stay free.</summary>
    public static bool WillComeHome(string customHorseID)
    {
        var story = StoryManager.Instance;
        if (story.HasCompletedAllAvailableMissions(StoryManager.MAIN_STORYLINE_ID)) return false;
        return BalancingManager.Get<StoryMissionTable>().GetStorylineMissions(StoryManager.MAIN_STORYLINE_ID)
            .SkipWhile(mission => mission != story.GetCurrentMission(StoryManager.MAIN_STORYLINE_ID))
            .SelectMany(mission => BalancingManager.Get<MissionObjectiveTable>().GetAllObjectivesForMission(mission.MissionID))
            .Any(row => GetObjectiveDef(row.ObjectiveID) is RescueHorseWithTagsObjective { Action: >= RequiredAction.Rescue } asked
                && asked.CustomHorseID == customHorseID);
    }

    /// <summary>The horse that the story wants to see in a race; null for any.</summary>
    public string? GetRequiredCustomHorseIDForCurrentCustomFlagChaseTask(string? raceID) => OpenTasks<PlayerTaskCustomFlagChaseObjective>()
        .FirstOrDefault(task => task.Storyline.Length > 0 && task.RaceID == raceID && task.CustomHorseID.Length > 0)?.CustomHorseID;

    /// <summary>The horse that the story wants to see in a competition; null for any.</summary>
    public string? GetRequiredCustomHorseIDForCurrentCustomDressUpTask(string? compID) => OpenTasks<PlayerTaskCustomDressUpObjective>()
        .FirstOrDefault(task => task.Storyline.Length > 0 && task.CompID == compID && task.CustomHorseID.Length > 0)?.CustomHorseID;

    /// <summary>A mission waits for a result in this competition.</summary>
    public bool HasOpenCustomDressUpTask(string compID) => OpenTasks<PlayerTaskCustomDressUpObjective>().Any(task => task.CompID == compID);

    static MissionObjective? RowOf(APlayerTaskMissionObjective task) =>
        BalancingManager.Get<MissionObjectiveTable>().GetObjectiveByGUID(task.ObjectiveGUID);

    IEnumerable<T> OpenTasks<T>() where T : APlayerTaskMissionObjective => m_missionTasks.OfType<T>().Where(task => !task.IsComplete());

    /// <summary>Null when the task is over before the player could do this.</summary>
    static RescueHorseWithTagsObjective? RescueRow(PlayerTaskRescueHorseWithTagsObjective task, RequiredAction atLeast) =>
        BalancingManager.Get<RescueHorseWithTagsObjectiveTable>().GetObjective(task.ObjectiveID) is { } row && row.Action >= atLeast
            ? row : null;

    static bool AsksForByName(APlayerTaskMissionObjective task, HorseModel horse, RequiredAction action, bool isHorseSelectScreen)
    {
        bool IsFor(GameMode mode) => !isHorseSelectScreen || HorseSelectScreen.SelectingForGameMode == mode;
        return horse.CustomHorseID == task switch
        {
            PlayerTaskRescueHorseWithTagsObjective rescue => RescueRow(rescue, action)?.CustomHorseID,
            PlayerTaskCustomFlagChaseObjective race when IsFor(GameMode.FlagChase)
                && race.RaceID == FlagChaseManager.Instance.CurrentRaceID => race.CustomHorseID,
            PlayerTaskCustomDressUpObjective show when IsFor(GameMode.StyleEvent)
                && show.CompID == DressUpCompManager.Instance.CurrentlySelectedDressUpComp?.CompDef.ID => show.CustomHorseID,
            _ => null,
        };
    }
}
