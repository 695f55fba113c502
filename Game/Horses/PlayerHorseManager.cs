using Quorvik.Core;

/// <summary>Will keep the player's horses; until then there is one.</summary>
sealed class PlayerHorseManager : SimpleSingleton<PlayerHorseManager>, ISingletonInitialiser<GameSaveManager, TagManager>
{
    readonly PlayerHorseModel m_horse = new() { ID = 1 };

    public Task<bool> Initialise(GameSaveManager save, TagManager tags) => Task.FromResult(true);

    public PlayerHorseModel? GetCurrentRidingHorse() => m_horse;
    public bool CanCurrentRidingHorseBeUsedForGameplay() => true;
    public void SetFirstValidHorseToCurrentRidingHorse() { }
}
