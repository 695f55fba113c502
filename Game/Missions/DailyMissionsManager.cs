using Quorvik.Core;

/// <summary>Will set the missions of the day.</summary>
sealed class DailyMissionsManager : SceneSingleton<DailyMissionsManager>, ISingletonInitialiser<MissionTasksManager>
{
    public event Action? OnDailyMissionsChanged { add { } remove { } }
    /// <summary>Given the objective, or the whole set for the bonus.</summary>
    public event Action<string>? OnDailyMissionClaimed { add { } remove { } }

    /// <summary>Of today's set.</summary>
    public string CurrentMissionID => "";

    public Task<bool> Initialise(MissionTasksManager missions) => Task.FromResult(true);

    /// <summary>Done, and still to be paid.</summary>
    public int GetUnclaimedCompletedObjectives() => 0;
}
