using Quorvik.Core;

/// <summary>Will keep the wardrobe's level.</summary>
sealed class ClosetXPManager : SimpleSingleton<ClosetXPManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);
}
