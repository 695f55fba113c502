using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Holds the context of the current ride, for access from everywhere.</summary>
sealed class GameContext : SimpleSingleton<GameContext>, ISingletonInitialiser
{
    /// <summary>Null outside a ride.</summary>
    public GameplayContext? Gameplay { get; set; }

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise GameContext finished");
        return Task.FromResult(true);
    }

    /// <summary>Objects that belong to the current ride; the HUD registers itself here.</summary>
    public sealed class GameplayContext
    {
        public IGameHUD? HUD { get; set; }
    }
}
