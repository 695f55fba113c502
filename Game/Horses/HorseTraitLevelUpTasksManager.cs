using Quorvik.Core;

/// <summary>Will set the tasks by which traits grow.</summary>
sealed class HorseTraitLevelUpTasksManager : SimpleSingleton<HorseTraitLevelUpTasksManager>,
    ISingletonInitialiser<PlayerHorseManager, MissionTasksManager>
{
    /// <summary>Given the horse and the place of the trait.</summary>
    public event Action<PlayerHorseModel, int>? OnTraitLevelUp { add { } remove { } }

    /// <summary>Null when the trait can't grow further.</summary>
    public APlayerTaskMissionObjective? GetLevelUpTask(long horseID, int traitIndex) => null;

    public Task<bool> Initialise(PlayerHorseManager horses, MissionTasksManager missions) => Task.FromResult(true);

    public void GenerateLevelUpTasksForHorse(PlayerHorseModel horse, bool sendAnalytics) { }
}
