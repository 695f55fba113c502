using Quorvik.Core;

/// <summary>Will keep the riders of the community events.</summary>
sealed class NPCCommunityManager : SceneSingleton<NPCCommunityManager>, ISingletonInitialiser<GameSaveManager, TagManager>
{
    public Task<bool> Initialise(GameSaveManager save, TagManager tags) => Task.FromResult(true);
}
