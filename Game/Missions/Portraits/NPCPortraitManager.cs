using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Makes the portraits of those who talk.</summary>
sealed class NPCPortraitManager : SceneSingleton<NPCPortraitManager>, ISingletonInitialiser
{
    readonly NPCPortraitDatabase m_portraitDatabase = NPCPortraitDatabase.Create();

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise NPCPortraitManager finished");
        return Task.FromResult(true);
    }

    public NPCPortraitData? GetDef(ConversationCharacter character) => m_portraitDatabase.GetDef(character);

    /// <summary>Nothing of it is seen before it is first shown. Null for nobody.</summary>
    public Task<NPCPortrait?> InstantiatePortrait(ConversationCharacter character) =>
        Task.FromResult(GetDef(character)?.PortraitPrefab.Spawn().Get<NPCPortrait>());
}
