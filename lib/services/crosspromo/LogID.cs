using Quorvik.Core.Logging;

namespace Quorvik.CrossPromo;

/// <summary>The log category of the cross promotion.</summary>
public static class LogID
{
    public static readonly int CROSS_PROMO = EngineLog.CreateCategory("CrossPromo");
}
