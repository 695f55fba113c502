/// <summary>Creates the tasks for each kind of objective.</summary>
sealed partial class PlayerTaskManager
{
    public PlayerTaskTalkObjective CreateTalkObjectiveTask(string storyline, MissionObjective objective, TalkObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskTalkObjective>(row.Target, storyline, objective);
        task.SetConversation(row.ConvoID);
        return task;
    }

    /// <summary>The places are in several rows with the same ID.</summary>
    public PlayerTaskPointOfInterest CreatePointOfInterestObjectiveTask(string storyline, MissionObjective objective)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskPointOfInterest>(1, storyline, objective);
        task.InitPointsOfInterestData();
        return task;
    }

    public PlayerTaskDressUpScoreObjective CreateDressUpScoreObjectiveTask(string storyline, MissionObjective objective,
        DressUpScoreObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskDressUpScoreObjective>(row.Target, storyline, objective);
        task.SetStarIncrementTarget(row.StarIncrementTarget);
        return task;
    }

    public PlayerTaskTimeTrialScoreObjective CreateTimeTrialScoreObjectiveTask(string storyline, MissionObjective objective,
        TimeTrialScoreObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskTimeTrialScoreObjective>(row.Target, storyline, objective);
        task.SetStarIncrementTarget(row.StarIncrementTarget);
        return task;
    }

    public PlayerTaskBarrelRacingScoreObjective CreateBarrelRacingScoreObjectiveTask(string storyline, MissionObjective objective,
        BarrelRacingScoreObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskBarrelRacingScoreObjective>(row.Target, storyline, objective);
        task.SetStarIncrementTarget(row.StarIncrementTarget);
        return task;
    }

    public PlayerTaskRescueHorseWithTagsObjective CreateRescueHorseWithTagsObjectiveTask(string storyline, MissionObjective objective,
        RescueHorseWithTagsObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskRescueHorseWithTagsObjective>(row.Target, storyline, objective);
        task.InitTaskData();
        return task;
    }

    public PlayerTaskPlayGameModeObjective CreatePlayGameModeObjectiveTask(string storyline, MissionObjective objective,
        PlayGameModeObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskPlayGameModeObjective>(row.Target, storyline, objective);
        task.SetValidGameModes(row.TimeTrial, row.DressUp, row.FlagChase, row.BarrelRacing);
        return task;
    }

    public PlayerTaskEarnObjective CreateEarnObjectiveTask(string storyline, MissionObjective objective, EarnObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskEarnObjective>(row.Target, storyline, objective);
        task.SetEarnType(row.EarnType);
        return task;
    }

    public PlayerTaskSpendObjective CreateSpendObjectiveTask(string storyline, MissionObjective objective, SpendObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskSpendObjective>(row.Target, storyline, objective);
        task.SetSpendType(row.SpendType);
        return task;
    }

    public PlayerTaskEarnStarsObjective CreateEarnStarsObjectiveTask(string storyline, MissionObjective objective,
        EarnStarsObjective row) =>
        CreateNewMissionObjectiveTask<PlayerTaskEarnStarsObjective>(row.Target, storyline, objective);

    public PlayerTaskDoActionObjective CreateDoActionObjectiveTask(string storyline, MissionObjective objective, DoActionObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskDoActionObjective>(row.Target, storyline, objective);
        task.SetAction(row.Action);
        return task;
    }

    public PlayerTaskCollectIngredientsObjective CreateCollectIngredientsObjectiveTask(string storyline, MissionObjective objective,
        CollectIngredientsObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskCollectIngredientsObjective>(row.Target, storyline, objective);
        task.InitObjective(row);
        return task;
    }

    public PlayerTaskCustomDressUpObjective CreateCustomDressUpObjectiveTask(string storyline, MissionObjective objective,
        CustomDressUpObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskCustomDressUpObjective>(row.Target, storyline, objective);
        task.SetCompData(row);
        return task;
    }

    public PlayerTaskCustomFlagChaseObjective CreateCustomFlagChaseObjectiveTask(string storyline, MissionObjective objective,
        CustomFlagChaseObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskCustomFlagChaseObjective>(row.Target, storyline, objective);
        task.SetRaceData(row);
        return task;
    }

    public PlayerTaskPhotoObjective CreatePhotoObjectiveTask(string storyline, MissionObjective objective, PhotoObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskPhotoObjective>(row.Target, storyline, objective);
        task.InitTaskData();
        return task;
    }

    public PlayerTaskImproveTraitObjective CreateImproveTraitObjectiveTask(string storyline, MissionObjective objective,
        ImproveTraitObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskImproveTraitObjective>(row.Target, storyline, objective);
        task.InitData(row);
        return task;
    }

    public PlayerTaskTradeObjective CreateTradeObjectiveTask(string storyline, MissionObjective objective, TradeObjective row)
    {
        var task = CreateNewMissionObjectiveTask<PlayerTaskTradeObjective>(row.Target, storyline, objective);
        task.OutputItemID = row.OutputItemID;
        return task;
    }
}
