/// <summary>What kind of ride the player enters, and with what.</summary>
interface IGameModeContext
{
    GameMode GetGameMode();
    /// <summary>The level is built anew for every such ride.</summary>
    bool RequiresReload();
    /// <summary>A horse for this ride instead of the player's own choice.</summary>
    PlayerHorseModel? GetPlayerHorseModelOverride();
}

/// <summary>What music a ride asks for.</summary>
interface IMusicOverrideContext
{
    AudioManager.MusicTypes MusicType { get; }
}
