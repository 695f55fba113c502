using Quorvik.Core;

/// <summary>Will offer the barrel races.</summary>
sealed class BarrelRacingManager : SceneSingleton<BarrelRacingManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>Whether the player has learned it.</summary>
    public bool IsBarrelRacingFTUECompleted() => true;
}
