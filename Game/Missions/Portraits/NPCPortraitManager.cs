using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Creates the portraits of characters in conversations.</summary>
sealed class NPCPortraitManager : SceneSingleton<NPCPortraitManager>, ISingletonInitialiser
{
    readonly NPCPortraitDatabase m_portraitDatabase = NPCPortraitDatabase.Create();

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise NPCPortraitManager finished");
        return Task.FromResult(true);
    }

    public NPCPortraitData? GetDef(ConversationCharacter character) => m_portraitDatabase.GetDef(character);

    /// <summary>The portrait is invisible until its first Show. Null for an unknown character.</summary>
    public Task<NPCPortrait?> InstantiatePortrait(ConversationCharacter character) =>
        Task.FromResult(GetDef(character)?.PortraitPrefab.Spawn().Get<NPCPortrait>());
}
