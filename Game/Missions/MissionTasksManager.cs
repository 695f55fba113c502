using Quorvik.Core;

/// <summary>Will follow the tasks of missions.</summary>
sealed class MissionTasksManager : SimpleSingleton<MissionTasksManager>, ISingletonInitialiser<PlayerTaskManager>
{
    public event Action<APlayerTaskMissionObjective>? OnMissionObjectiveTaskComplete { add { } remove { } }
    /// <summary>Given the mission and the number of the objective.</summary>
    public event Action<string, int>? OnMissionObjectiveComplete { add { } remove { } }
    /// <summary>Given the story line (none for a daily mission), the mission, the objective and its number.</summary>
    public event Action<string?, string, string, int>? OnMissionCreated { add { } remove { } }

    public Task<bool> Initialise(PlayerTaskManager tasks) => Task.FromResult(true);

    /// <summary>The mission at hand asks for such a horse.</summary>
    /// <param name="actionForUIContext">What the player could do with it where this is asked.</param>
    /// <param name="includeCustomHorse">Also one that is asked for by name.</param>
    public bool DoesHorseFulfilCurrentMission(HorseModel horse, RescueHorseWithTagsObjective.RequiredAction actionForUIContext,
        bool includeCustomHorse, bool isHorseSelectScreen) => false;

    /// <summary>The horse that the story wants to see in a competition; null for any.</summary>
    public string? GetRequiredCustomHorseIDForCurrentCustomDressUpTask(string? compID) => null;
    /// <summary>The horse that the story wants to see in a race; null for any.</summary>
    public string? GetRequiredCustomHorseIDForCurrentCustomFlagChaseTask(string? raceID) => null;
}
