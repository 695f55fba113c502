using Quorvik.Core.Logging;

namespace Quorvik.Consent;

/// <summary>The log category of all that is asked about consent.</summary>
public static class LogID
{
    public static readonly int CONSENT = EngineLog.CreateCategory("Consent");
}
