using Quorvik.Core.Logging;

namespace Hx.Consent;

/// <summary>The log category of the game's own part in consent.</summary>
static class LogID
{
    public static readonly int CONSENT = EngineLog.CreateCategory("Hx_Consent", new Colour(0, 0.5f, 1));
}
