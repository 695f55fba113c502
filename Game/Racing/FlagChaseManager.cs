using Quorvik.Core;

/// <summary>Will offer the flag chases.</summary>
sealed class FlagChaseManager : SceneSingleton<FlagChaseManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>The race that is ridden, or will be; null for none.</summary>
    public string? CurrentRaceID => null;

    /// <summary>Whether the player has learned it.</summary>
    public bool IsFlagChaseFTUECompleted() => true;
}
