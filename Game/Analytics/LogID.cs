using Quorvik.Core.Logging;

namespace Hx.Analytics;

/// <summary>The log category of the game's own analytics.</summary>
static class LogID
{
    public static readonly int HX_ANALYTICS = EngineLog.CreateCategory("Hx_Analytics", Colour.White);
}
