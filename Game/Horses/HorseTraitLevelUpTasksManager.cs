using Quorvik.Core;

/// <summary>Will set the tasks by which traits grow.</summary>
sealed class HorseTraitLevelUpTasksManager : SimpleSingleton<HorseTraitLevelUpTasksManager>,
    ISingletonInitialiser<PlayerHorseManager, MissionTasksManager>
{
    public Task<bool> Initialise(PlayerHorseManager horses, MissionTasksManager missions) => Task.FromResult(true);
}
