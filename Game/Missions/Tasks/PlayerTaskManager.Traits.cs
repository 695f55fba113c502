/// <summary>Creates the tasks for horses' traits.</summary>
sealed partial class PlayerTaskManager
{
    public PlayerTaskRescueHorseWithTagsObjective CreateBefriendHorseTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row)
    {
        var task = CreateNewTraitLevelUpTask<PlayerTaskRescueHorseWithTagsObjective>(horse, traitIndex, row);
        task.InitTaskData();
        return task;
    }

    public PlayerTaskFlagChaseFlagsObjective CreateFlagChaseFlagsTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row) =>
        CreateNewTraitLevelUpTask<PlayerTaskFlagChaseFlagsObjective>(horse, traitIndex, row);

    public PlayerTaskCollectIngredientsObjective CreateCollectIngredientsTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row) =>
        CreateNewTraitLevelUpTask<PlayerTaskCollectIngredientsObjective>(horse, traitIndex, row);

    public PlayerTaskPlayGameModeObjective CreateCompleteModeTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row)
    {
        var task = CreateNewTraitLevelUpTask<PlayerTaskPlayGameModeObjective>(horse, traitIndex, row);
        task.SetValidGameModes(Allows(row, GameMode.TimeTrials), Allows(row, GameMode.StyleEvent), Allows(row, GameMode.FlagChase),
            Allows(row, GameMode.BarrelRacing));
        return task;
    }

    public PlayerTaskEarnObjective CreateEarnSCTraitLevelUpTask(PlayerHorseModel horse, int traitIndex, HorseTraitLevelUpTask row)
    {
        var task = CreateNewTraitLevelUpTask<PlayerTaskEarnObjective>(horse, traitIndex, row);
        task.SetEarnType(nameof(CurrencyType.Soft));
        return task;
    }

    public PlayerTaskEarnStarsObjective CreateEarnStarsTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row) =>
        CreateNewTraitLevelUpTask<PlayerTaskEarnStarsObjective>(horse, traitIndex, row);

    public PlayerTaskQuickTurnsObjective CreateQuickTurnTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row) =>
        CreateNewTraitLevelUpTask<PlayerTaskQuickTurnsObjective>(horse, traitIndex, row);

    public PlayerTaskRideInTerrainObjective CreateRideInTerrainTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row)
    {
        var task = CreateNewTraitLevelUpTask<PlayerTaskRideInTerrainObjective>(horse, traitIndex, row);
        task.SetRequiredTerrain(row.GroundType);
        return task;
    }

    public PlayerTaskSpendObjective CreateSpendEnergyTraitLevelUpTask(PlayerHorseModel horse, int traitIndex, HorseTraitLevelUpTask row)
    {
        var task = CreateNewTraitLevelUpTask<PlayerTaskSpendObjective>(horse, traitIndex, row);
        task.SetSpendType(nameof(EnergyType.GameMode));
        return task;
    }

    public PlayerTaskSprintDistanceObjective CreateSprintDistanceTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row) =>
        CreateNewTraitLevelUpTask<PlayerTaskSprintDistanceObjective>(horse, traitIndex, row);

    public PlayerTaskTimeTrialGatesObjective CreateTimeTrialGatesTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row) =>
        CreateNewTraitLevelUpTask<PlayerTaskTimeTrialGatesObjective>(horse, traitIndex, row);

    public PlayerTaskTurnBarrelsObjective CreateTurnBarrelsTraitLevelUpTask(PlayerHorseModel horse, int traitIndex,
        HorseTraitLevelUpTask row) =>
        CreateNewTraitLevelUpTask<PlayerTaskTurnBarrelsObjective>(horse, traitIndex, row);

    static bool Allows(HorseTraitLevelUpTask row, GameMode mode) => row.GameMode == mode || row.GameMode == GameMode.Any;
}
