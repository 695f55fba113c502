using Quorvik.Core;

/// <summary>Will show the faces of those who talk.</summary>
sealed class NPCPortraitManager : SceneSingleton<NPCPortraitManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
