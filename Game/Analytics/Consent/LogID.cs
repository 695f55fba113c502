using Quorvik.Core.Logging;

namespace Hx.Consent;

/// <summary>The log category for the consent code of the game.</summary>
static class LogID
{
    public static readonly int CONSENT = EngineLog.CreateCategory("Hx_Consent", new Colour(0, 0.5f, 1));
}
