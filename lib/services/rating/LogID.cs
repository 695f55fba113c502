using Quorvik.Core.Logging;

namespace Quorvik.RateGame;

/// <summary>The log category of the rating questions.</summary>
public static class LogID
{
    public static readonly int RATE_GAME = EngineLog.CreateCategory("RateGame");
}
