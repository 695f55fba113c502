using Quorvik.Core;

/// <summary>Will follow the tasks of missions.</summary>
sealed class MissionTasksManager : SimpleSingleton<MissionTasksManager>, ISingletonInitialiser<PlayerTaskManager>
{
    public Task<bool> Initialise(PlayerTaskManager tasks) => Task.FromResult(true);
}
