using Quorvik.Core;

/// <summary>Will keep what the map points out.</summary>
sealed class PointOfInterestManager : SceneSingleton<PointOfInterestManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);
}
