using Quorvik.Core;

/// <summary>Will tell the story.</summary>
sealed class StoryManager : SceneSingleton<StoryManager>, ISingletonInitialiser<MissionTasksManager>
{
    public StoryImageDatabase StoryImageDatabase => field ??= StoryImageDatabase.Load();

    public Task<bool> Initialise(MissionTasksManager missions) => Task.FromResult(true);

    /// <summary>Given the storyline.</summary>
    public static event Action<string>? OnCurrentObjectiveChanged { add { } remove { } }

    /// <summary>What the player sees while riding.</summary>
    public void GetCurrentMissionObjectiveForHUD(out APlayerTaskMissionObjective? task, out MissionObjective? row) =>
        (task, row) = (null, null);

    /// <summary>What kind of horse the mission looks for, where the player can do this for it; empty for none.</summary>
    public IReadOnlyList<string> GetHorseTagsRequiredForCurrentMissionObjective(
        RescueHorseWithTagsObjective.RequiredAction actionForUIContext, string storyline) => [];

    public bool IsOnLastObjectiveForCurrentMission(string storyline) => false;

    /// <summary>Chapters with a mission that opens at exactly this level.</summary>
    public IReadOnlyList<int> GetChaptersUnlockedForPlayerLevel(int playerLevel, string storyline) => [];
}
