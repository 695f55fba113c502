using Quorvik.Core;

/// <summary>What the running game shares: for now, the ride.</summary>
sealed class GameContext : SimpleSingleton<GameContext>, ISingletonInitialiser
{
    /// <summary>Null outside the level.</summary>
    public GameplayContext? Gameplay { get; set; }

    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>What belongs to one visit of the level; the riding HUD enters itself here.</summary>
    public sealed class GameplayContext
    {
        public IGameHUD? HUD { get; set; }
    }
}
