using Quorvik.Core;

/// <summary>Will keep how the player looks.</summary>
sealed class PlayerAvatarManager : SceneSingleton<PlayerAvatarManager>, ISingletonInitialiser<GameSaveManager, StringReplacementManager>
{
    public Task<bool> Initialise(GameSaveManager save, StringReplacementManager replacements) => Task.FromResult(true);
}
