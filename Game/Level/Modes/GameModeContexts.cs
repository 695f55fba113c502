/// <summary>Riding wherever one likes.</summary>
readonly record struct BefriendingGameModeContext : IGameModeContext, IMusicOverrideContext
{
    public AudioManager.MusicTypes MusicType => AudioManager.MusicTypes.Befriending;
    public GameMode GetGameMode() => GameMode.Befriending;
    public bool RequiresReload() => false;
    public PlayerHorseModel? GetPlayerHorseModelOverride() => null;
}

/// <summary>Riding against the clock.</summary>
readonly record struct TimeTrialGameModeContext : IGameModeContext, IMusicOverrideContext
{
    public AudioManager.MusicTypes MusicType => AudioManager.MusicTypes.TimeTrials;
    public GameMode GetGameMode() => GameMode.TimeTrials;
    public bool RequiresReload() => true;
    public PlayerHorseModel? GetPlayerHorseModelOverride() => null;
}

/// <summary>Riding against others for a flag.</summary>
readonly record struct FlagChaseGameModeContext(PlayerHorseModel? HorseOverride) : IGameModeContext, IMusicOverrideContext
{
    public AudioManager.MusicTypes MusicType => AudioManager.MusicTypes.FlagChase;
    public GameMode GetGameMode() => GameMode.FlagChase;
    public bool RequiresReload() => true;
    public PlayerHorseModel? GetPlayerHorseModelOverride() => HorseOverride;
}

/// <summary>Riding around barrels.</summary>
readonly record struct BarrelRacingGameModeContext(PlayerHorseModel? HorseOverride) : IGameModeContext, IMusicOverrideContext
{
    public AudioManager.MusicTypes MusicType => AudioManager.MusicTypes.BarrelRacing;
    public GameMode GetGameMode() => GameMode.BarrelRacing;
    public bool RequiresReload() => true;
    public PlayerHorseModel? GetPlayerHorseModelOverride() => HorseOverride;
}
