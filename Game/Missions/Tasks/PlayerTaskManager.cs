using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Creates all kinds of tasks, and raises events for their progress and completion.</summary>
sealed partial class PlayerTaskManager : SimpleSingleton<PlayerTaskManager>, ISingletonInitialiser<GameSaveManager, LevelLoadingManager>
{
    public event Action<APlayerTask>? OnTaskProgressMade;
    /// <summary>The listeners give rewards and continue missions. The player gets a message after that.</summary>
    public event Action<APlayerTask>? OnTaskCompleted;

    public Task<bool> Initialise(GameSaveManager save, LevelLoadingManager level)
    {
        Log.Info(LogID.BOOT, "Initialise PlayerTaskManager finished");
        return Task.FromResult(true);
    }

    public void TaskProgressMade(APlayerTask task, bool showProgressToast)
    {
        OnTaskProgressMade?.Invoke(task);
        if (showProgressToast) ShowTaskProgressToast(task);
    }

    public void TaskCompleted(APlayerTask task)
    {
        OnTaskCompleted?.Invoke(task);
        ShowTaskProgressToast(task);
    }

    public static void ShowTaskProgressToast(APlayerTask task)
    {
        if (ToastsOverlay.Exists && task is APlayerTaskMissionObjective objective)
            ToastsOverlay.Instance.ShowMissionProgressToast(objective);
    }

    /// <summary>The task isn't added to a saved list yet.</summary>
    public T CreateNewTask<T>(int target) where T : APlayerTask, new()
    {
        var task = new T();
        task.Init(new() { TaskType = task.GetTaskType(), Target = target });
        return task;
    }

    public T CreateNewMissionObjectiveTask<T>(int target, string storyline, MissionObjective objective)
        where T : APlayerTaskMissionObjective, new()
    {
        var task = CreateNewTask<T>(target);
        task.SetObjectiveDetails(storyline, objective);
        return task;
    }

    /// <summary>The target depends on the level of the trait.</summary>
    public T CreateNewTraitLevelUpTask<T>(PlayerHorseModel horse, int traitIndex, HorseTraitLevelUpTask traitTask)
        where T : APlayerTaskMissionObjective, new()
    {
        int target = traitTask.LevelTargets[horse.Traits[traitIndex].TraitLevelValueIndex];
        var task = CreateNewTask<T>(target);
        task.SetTraitTaskDetails(horse.ID, traitIndex, traitTask.GameMode, $"{traitTask.QemID}~{target}");
        return task;
    }

    /// <summary>Returns null and logs an error for an unknown type.</summary>
    public static APlayerTask? RecreatePlayerTaskFromProgress(PlayerTaskProgressModel progress)
    {
        APlayerTask? task = progress.TaskType switch
        {
            PlayerTaskType.Talk => new PlayerTaskTalkObjective(),
            PlayerTaskType.PointOfInterest => new PlayerTaskPointOfInterest(),
            PlayerTaskType.DressUpScore => new PlayerTaskDressUpScoreObjective(),
            PlayerTaskType.RescueHorseWithTags => new PlayerTaskRescueHorseWithTagsObjective(),
            PlayerTaskType.PlayGameModes => new PlayerTaskPlayGameModeObjective(),
            PlayerTaskType.Earn => new PlayerTaskEarnObjective(),
            PlayerTaskType.CollectIngredients => new PlayerTaskCollectIngredientsObjective(),
            PlayerTaskType.CustomDressUpComp => new PlayerTaskCustomDressUpObjective(),
            PlayerTaskType.TimeTrialScore => new PlayerTaskTimeTrialScoreObjective(),
            PlayerTaskType.EarnStars => new PlayerTaskEarnStarsObjective(),
            PlayerTaskType.Spend => new PlayerTaskSpendObjective(),
            PlayerTaskType.DoAction => new PlayerTaskDoActionObjective(),
            PlayerTaskType.CollectFlags => new PlayerTaskFlagChaseFlagsObjective(),
            PlayerTaskType.QuickTurn => new PlayerTaskQuickTurnsObjective(),
            PlayerTaskType.RideInTerrain => new PlayerTaskRideInTerrainObjective(),
            PlayerTaskType.Sprint => new PlayerTaskSprintDistanceObjective(),
            PlayerTaskType.TimeTrialGates => new PlayerTaskTimeTrialGatesObjective(),
            PlayerTaskType.TurnBarrels => new PlayerTaskTurnBarrelsObjective(),
            PlayerTaskType.Photograph => new PlayerTaskPhotoObjective(),
            PlayerTaskType.CustomFlagChase => new PlayerTaskCustomFlagChaseObjective(),
            PlayerTaskType.ImproveTrait => new PlayerTaskImproveTraitObjective(),
            PlayerTaskType.Trade => new PlayerTaskTradeObjective(),
            PlayerTaskType.BarrelRacingScore => new PlayerTaskBarrelRacingScoreObjective(),
            _ => null,
        };
        if (task == null) Log.Error(LogID.PLAYER_TASKS, "PlayerTaskProgressModel has unsupported TaskType: {0}", progress.TaskType);
        else task.Init(progress);
        return task;
    }
}
