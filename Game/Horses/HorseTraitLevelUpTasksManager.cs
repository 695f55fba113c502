using Quorvik.Core;

/// <summary>Will set the tasks by which traits grow.</summary>
sealed class HorseTraitLevelUpTasksManager : SimpleSingleton<HorseTraitLevelUpTasksManager>,
    ISingletonInitialiser<PlayerHorseManager, MissionTasksManager>
{
    /// <summary>Given the horse and the place of the trait.</summary>
    public event Action<PlayerHorseModel, int>? OnTraitLevelUp;

    public void TellTraitLevelUp(PlayerHorseModel horse, int traitIndex) => OnTraitLevelUp?.Invoke(horse, traitIndex);

    /// <summary>Will let the player lift the trait.</summary>
    public void OnTraitTaskCompleted(APlayerTaskMissionObjective task) { }

    /// <summary>Null when the trait can't grow further.</summary>
    public APlayerTaskMissionObjective? GetLevelUpTask(long horseID, int traitIndex) => null;

    public Task<bool> Initialise(PlayerHorseManager horses, MissionTasksManager missions) => Task.FromResult(true);

    /// <summary>Draws the gift that lifts the trait to its next level; without a further one, it stays as it is.</summary>
    public void ChooseNewTraitLevelUpCost(PlayerHorseModel horse, int traitIndex)
    {
        var trait = horse.Traits[traitIndex];
        if (BalancingManager.Get<HorseTraitLevelUpCostTable>().Draw(trait.TraitLevel + 1) is not { } cost) return;
        (trait.LevelUpCostItemID, trait.LevelUpCostItemAmount) = (cost.ItemID, cost.Amount);
    }

    public void GenerateLevelUpTasksForHorse(PlayerHorseModel horse, bool sendAnalytics) { }
}
