using Quorvik.Core.Logging;

namespace Quorvik.Localisation;

/// <summary>The log category of translations.</summary>
public static class LogID
{
    public static readonly int Localisation = EngineLog.CreateCategory("Localisation", new Colour(176 / 255f, 218 / 255f, 1 / 255f));
}
