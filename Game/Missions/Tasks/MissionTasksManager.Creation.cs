using Quorvik.Core.Logging;

/// <summary>Creates tasks from table rows.</summary>
sealed partial class MissionTasksManager
{
    /// <summary>Returns the row of an objective; null and a log entry when no table contains the ID.</summary>
    public static AObjective? GetObjectiveDef(string objectiveID)
    {
        var row = Find<TalkObjectiveTable, TalkObjective>(objectiveID)
            ?? Find<PointOfInterestObjectiveTable, PointOfInterestObjective>(objectiveID)
            ?? Find<DressUpScoreObjectiveTable, DressUpScoreObjective>(objectiveID)
            ?? Find<TimeTrialScoreObjectiveTable, TimeTrialScoreObjective>(objectiveID)
            ?? Find<BarrelRacingScoreObjectiveTable, BarrelRacingScoreObjective>(objectiveID)
            ?? Find<RescueHorseWithTagsObjectiveTable, RescueHorseWithTagsObjective>(objectiveID)
            ?? Find<PlayGameModeObjectiveTable, PlayGameModeObjective>(objectiveID)
            ?? Find<EarnObjectiveTable, EarnObjective>(objectiveID)
            ?? Find<SpendObjectiveTable, SpendObjective>(objectiveID)
            ?? Find<EarnStarsObjectiveTable, EarnStarsObjective>(objectiveID)
            ?? Find<DoActionObjectiveTable, DoActionObjective>(objectiveID)
            ?? Find<CollectIngredientsObjectiveTable, CollectIngredientsObjective>(objectiveID)
            ?? Find<CustomDressUpObjectiveTable, CustomDressUpObjective>(objectiveID)
            ?? Find<CustomFlagChaseObjectiveTable, CustomFlagChaseObjective>(objectiveID)
            ?? Find<PhotoObjectiveTable, PhotoObjective>(objectiveID)
            ?? Find<ImproveTraitObjectiveTable, ImproveTraitObjective>(objectiveID)
            ?? Find<TradeObjectiveTable, TradeObjective>(objectiveID);
        if (row == null) Log.Info(LogID.PLAYER_TASKS, "Couldn't find Objective Def with ID: {0}", objectiveID);
        return row;
    }

    /// <param name="progressModel">The list in which the task is saved.</param>
    public APlayerTaskMissionObjective? CreateRuntimeTaskForObjectiveDef(AObjective? row, string storyline, MissionObjective objective,
        PlayerTasksModel progressModel)
    {
        var make = PlayerTaskManager.Instance;
        APlayerTaskMissionObjective? task = row switch
        {
            TalkObjective talk => make.CreateTalkObjectiveTask(storyline, objective, talk),
            PointOfInterestObjective => make.CreatePointOfInterestObjectiveTask(storyline, objective),
            DressUpScoreObjective score => make.CreateDressUpScoreObjectiveTask(storyline, objective, score),
            TimeTrialScoreObjective score => make.CreateTimeTrialScoreObjectiveTask(storyline, objective, score),
            BarrelRacingScoreObjective score => make.CreateBarrelRacingScoreObjectiveTask(storyline, objective, score),
            RescueHorseWithTagsObjective horse => make.CreateRescueHorseWithTagsObjectiveTask(storyline, objective, horse),
            PlayGameModeObjective play => make.CreatePlayGameModeObjectiveTask(storyline, objective, play),
            EarnObjective earn => make.CreateEarnObjectiveTask(storyline, objective, earn),
            SpendObjective spend => make.CreateSpendObjectiveTask(storyline, objective, spend),
            EarnStarsObjective stars => make.CreateEarnStarsObjectiveTask(storyline, objective, stars),
            DoActionObjective action => make.CreateDoActionObjectiveTask(storyline, objective, action),
            CollectIngredientsObjective gather => make.CreateCollectIngredientsObjectiveTask(storyline, objective, gather),
            CustomDressUpObjective show => make.CreateCustomDressUpObjectiveTask(storyline, objective, show),
            CustomFlagChaseObjective race => make.CreateCustomFlagChaseObjectiveTask(storyline, objective, race),
            PhotoObjective photo => make.CreatePhotoObjectiveTask(storyline, objective, photo),
            ImproveTraitObjective trait => make.CreateImproveTraitObjectiveTask(storyline, objective, trait),
            TradeObjective trade => make.CreateTradeObjectiveTask(storyline, objective, trade),
            _ => null,
        };
        if (task == null) Log.Error(LogID.PLAYER_TASKS, "Unsupported ObjectiveDef Type: {0}", row?.GetType().Name);
        return task == null ? null : File(task, progressModel);
    }

    public APlayerTaskMissionObjective? CreateRuntimeTaskForTraitLevelUp(PlayerHorseModel horse, int traitIndex, HorseTraitLevelUpTask row)
    {
        // There is no task for the highest level.
        if (horse.Traits[traitIndex].TraitLevelValueIndex >= row.LevelTargets.Count) return null;
        var make = PlayerTaskManager.Instance;
        APlayerTaskMissionObjective? task = row.TaskType switch
        {
            TraitLevelUpTaskType.BefriendHorses => make.CreateBefriendHorseTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.CollectFlags => make.CreateFlagChaseFlagsTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.CollectIngredients => make.CreateCollectIngredientsTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.CompleteMode => make.CreateCompleteModeTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.EarnSC => make.CreateEarnSCTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.EarnStars => make.CreateEarnStarsTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.QuickTurn => make.CreateQuickTurnTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.RideInTerrain => make.CreateRideInTerrainTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.SpendEnergy => make.CreateSpendEnergyTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.Sprint => make.CreateSprintDistanceTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.TimeTrialGates => make.CreateTimeTrialGatesTraitLevelUpTask(horse, traitIndex, row),
            TraitLevelUpTaskType.TurnBarrels => make.CreateTurnBarrelsTraitLevelUpTask(horse, traitIndex, row),
            _ => null,
        };
        if (task == null) Log.Error(LogID.PLAYER_TASKS, "Unsupported TraitLevelUpTaskType Type: {0}", row.TaskType);
        return task == null ? null : File(task, TraitLevelUpTasks);
    }

    static AObjective? Find<TTable, TRow>(string objectiveID) where TTable : AObjectiveTable<TRow>, new() where TRow : AObjective =>
        BalancingManager.Get<TTable>().GetObjective(objectiveID);

    APlayerTaskMissionObjective File(APlayerTaskMissionObjective task, PlayerTasksModel progressModel)
    {
        progressModel.Tasks.Add(task.GetProgressModel());
        m_missionTasks.Add(task);
        return task;
    }
}
