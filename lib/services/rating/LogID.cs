using Quorvik.Core.Logging;

namespace Quorvik.RateGame;

/// <summary>The log category of the question how the player likes the game.</summary>
public static class LogID
{
    public static readonly int RATE_GAME = EngineLog.CreateCategory("RateGame");
}
