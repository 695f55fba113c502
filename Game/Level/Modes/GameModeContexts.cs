/// <summary>A free ride.</summary>
readonly record struct BefriendingGameModeContext : IGameModeContext, IMusicOverrideContext
{
    public AudioManager.MusicTypes MusicType => AudioManager.MusicTypes.Befriending;
    public GameMode GetGameMode() => GameMode.Befriending;
    public bool RequiresReload() => false;
    public PlayerHorseModel? GetPlayerHorseModelOverride() => null;
}

/// <summary>A time trial.</summary>
readonly record struct TimeTrialGameModeContext : IGameModeContext, IMusicOverrideContext
{
    public AudioManager.MusicTypes MusicType => AudioManager.MusicTypes.TimeTrials;
    public GameMode GetGameMode() => GameMode.TimeTrials;
    public bool RequiresReload() => true;
    public PlayerHorseModel? GetPlayerHorseModelOverride() => null;
}

/// <summary>A flag chase against other riders.</summary>
readonly record struct FlagChaseGameModeContext(PlayerHorseModel? HorseOverride) : IGameModeContext, IMusicOverrideContext
{
    public AudioManager.MusicTypes MusicType => AudioManager.MusicTypes.FlagChase;
    public GameMode GetGameMode() => GameMode.FlagChase;
    public bool RequiresReload() => true;
    public PlayerHorseModel? GetPlayerHorseModelOverride() => HorseOverride;
}

/// <summary>A barrel race.</summary>
readonly record struct BarrelRacingGameModeContext(PlayerHorseModel? HorseOverride) : IGameModeContext, IMusicOverrideContext
{
    public AudioManager.MusicTypes MusicType => AudioManager.MusicTypes.BarrelRacing;
    public GameMode GetGameMode() => GameMode.BarrelRacing;
    public bool RequiresReload() => true;
    public PlayerHorseModel? GetPlayerHorseModelOverride() => HorseOverride;
}
