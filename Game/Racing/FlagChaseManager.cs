using Quorvik.Core;

/// <summary>Will offer the flag chases.</summary>
sealed class FlagChaseManager : SceneSingleton<FlagChaseManager>, ISingletonInitialiser
{
    /// <summary>Given the race and the fifths of stars, when the reward is given.</summary>
    public event Action<FlagChaseRaceDef, int>? OnFlagChaseCompleted;

    public void TellCompleted(FlagChaseRaceDef race, int starIncrements) => OnFlagChaseCompleted?.Invoke(race, starIncrements);

    /// <summary>Will offer a race of the story, until it is removed.</summary>
    public void AddCustomRace(string raceID, string tagList, string nameOverride, int aiDifficultyAdjustment) { }
    public void RemoveCustomRace(string raceID) { }

    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>The race that is ridden, or will be; null for none.</summary>
    public string? CurrentRaceID => null;

    /// <summary>Will draw one that can be ridden; empty for none.</summary>
    public string GetRandomRaceID() => "";
    /// <summary>Will make it the next race.</summary>
    public void SetCurrentRace(CourseData course, bool validate) { }

    /// <summary>A race as it is offered and ridden.</summary>
    /// <param name="TagList">What its event asks the horse to wear; null without one.</param>
    public sealed record CourseData(FlagChaseRaceDef Definition, TagListDef? TagList = null, bool IsCustomRace = false,
        string? NameOverride = null, int AIDifficultyAdjustment = 0);

    /// <summary>Will offer other courses.</summary>
    public void RefreshAvailableRaces() { }

    /// <summary>Whether the player has learned it.</summary>
    /// <param name="includeFinalConvo">And has been told so.</param>
    public bool IsFlagChaseFTUECompleted(bool includeFinalConvo = false) => true;
}
