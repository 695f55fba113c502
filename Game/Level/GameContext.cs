using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>What the running game shares.</summary>
sealed class GameContext : SimpleSingleton<GameContext>, ISingletonInitialiser
{
    /// <summary>Null outside the level.</summary>
    public GameplayContext? Gameplay { get; set; }

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise GameContext finished");
        return Task.FromResult(true);
    }

    /// <summary>What belongs to one visit of the level; the riding HUD enters itself here.</summary>
    public sealed class GameplayContext
    {
        public IGameHUD? HUD { get; set; }
    }
}
