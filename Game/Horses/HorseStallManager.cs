using Quorvik.Core;

/// <summary>Will keep the stalls and who stands in them.</summary>
sealed class HorseStallManager : SimpleSingleton<HorseStallManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);
}
