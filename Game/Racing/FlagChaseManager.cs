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

    /// <summary>Will offer other courses.</summary>
    public void RefreshAvailableRaces() { }

    /// <summary>Whether the player has learned it.</summary>
    /// <param name="includeFinalConvo">And has been told so.</param>
    public bool IsFlagChaseFTUECompleted(bool includeFinalConvo = false) => true;
}
