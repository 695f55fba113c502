using Quorvik.Core;

/// <summary>Will guide new players.</summary>
sealed class HxTutorialManager : SceneSingleton<HxTutorialManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);
}
