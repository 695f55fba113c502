using Quorvik.Core;

/// <summary>Will set the missions of the day.</summary>
sealed class DailyMissionsManager : SceneSingleton<DailyMissionsManager>, ISingletonInitialiser<MissionTasksManager>
{
    public Task<bool> Initialise(MissionTasksManager missions) => Task.FromResult(true);
}
