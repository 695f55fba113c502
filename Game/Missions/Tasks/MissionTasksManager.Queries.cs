using static RescueHorseWithTagsObjective;

/// <summary>Queries about tasks for screens. The returned lists are copies.</summary>
sealed partial class MissionTasksManager
{
    public List<APlayerTaskMissionObjective> GetTasksForMission(string missionID, int objectiveNum) =>
        m_missionTasks.FindAll(task => task.MissionID == missionID && task.ObjectiveNum == objectiveNum);

    public APlayerTaskMissionObjective? GetMissionTaskByGUID(string guid) => m_missionTasks.Find(task => task.ObjectiveGUID == guid);

    public List<APlayerTaskMissionObjective> GetTraitLevelUpTasksForHorse(long horseID) =>
        m_missionTasks.FindAll(task => task.TraitHorseID == horseID);

    /// <summary>All incomplete photo tasks.</summary>
    public List<PlayerTaskPhotoObjective> GetAllPhotoTasks() => [.. OpenTasks<PlayerTaskPhotoObjective>()];

    /// <summary>
    /// The current photo mission: the one that the player selected, otherwise one of the story, otherwise a daily mission.
    /// </summary>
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

    /// <param name="actionForUIContext">The action that is possible on the calling screen; tasks for later actions are included.</param>
    public List<string> GetTagsForCurrentRescueHorseMissionTasks(RequiredAction actionForUIContext)
    {
        var tags = new List<string>();
        foreach (var task in OpenTasks<PlayerTaskRescueHorseWithTagsObjective>())
            if (RescueRow(task, actionForUIContext) != null) tags.AddRange(task.TagList);
        return tags;
    }

    /// <summary>Whether the current mission requires such a horse.</summary>
    /// <param name="includeCustomHorse">Whether to include predefined horses.</param>
    /// <param name="isHorseSelectScreen">Whether the horse is being selected for a race or a style show.</param>
    public bool DoesHorseFulfilCurrentMission(HorseModel horse, RequiredAction actionForUIContext, bool includeCustomHorse,
        bool isHorseSelectScreen)
    {
        if (includeCustomHorse && horse is { IsCustomHorseFromObjective: true, CustomHorseID.Length: > 0 })
            foreach (var task in OpenTasks<APlayerTaskMissionObjective>())
                if (AsksForByName(task, horse, actionForUIContext, isHorseSelectScreen)) return true;
        var tags = GetTagsForCurrentRescueHorseMissionTasks(actionForUIContext);
        return tags.Count > 0 && TagManager.DoesHorseHaveAnyTags(horse, tags, includeVisuals: true, includeCosmetics: false);
    }

    /// <summary>Whether the story will bring this horse to the stables. Some horses of the story stay wild.</summary>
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

    /// <summary>The horse that a mission requires for this race; null for any.</summary>
    public string? GetRequiredCustomHorseIDForCurrentCustomFlagChaseTask(string? raceID) => OpenTasks<PlayerTaskCustomFlagChaseObjective>()
        .FirstOrDefault(task => task.Storyline.Length > 0 && task.RaceID == raceID && task.CustomHorseID.Length > 0)?.CustomHorseID;

    /// <summary>The horse that a mission requires for this competition; null for any.</summary>
    public string? GetRequiredCustomHorseIDForCurrentCustomDressUpTask(string? compID) => OpenTasks<PlayerTaskCustomDressUpObjective>()
        .FirstOrDefault(task => task.Storyline.Length > 0 && task.CompID == compID && task.CustomHorseID.Length > 0)?.CustomHorseID;

    /// <summary>Whether a mission requires a result in this competition.</summary>
    public bool HasOpenCustomDressUpTask(string compID) => OpenTasks<PlayerTaskCustomDressUpObjective>().Any(task => task.CompID == compID);

    static MissionObjective? RowOf(APlayerTaskMissionObjective task) =>
        BalancingManager.Get<MissionObjectiveTable>().GetObjectiveByGUID(task.ObjectiveGUID);

    IEnumerable<T> OpenTasks<T>() where T : APlayerTaskMissionObjective => m_missionTasks.OfType<T>().Where(task => !task.IsComplete());

    /// <summary>Null when the task ends with an earlier action than this.</summary>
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
