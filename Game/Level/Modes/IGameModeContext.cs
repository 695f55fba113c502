/// <summary>The game mode of a ride, with its settings.</summary>
interface IGameModeContext
{
    GameMode GetGameMode();
    /// <summary>Whether the level must be loaded again for each such ride.</summary>
    bool RequiresReload();
    /// <summary>The horse for this ride, if it isn't the player's current riding horse.</summary>
    PlayerHorseModel? GetPlayerHorseModelOverride();
}

/// <summary>The music for a ride.</summary>
interface IMusicOverrideContext
{
    AudioManager.MusicTypes MusicType { get; }
}
