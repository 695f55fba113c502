using Quorvik.Core.Logging;

namespace Hx.Analytics;

/// <summary>The log category for the analytics of the game.</summary>
static class LogID
{
    public static readonly int HX_ANALYTICS = EngineLog.CreateCategory("Hx_Analytics", Colour.White);
}
