using Quorvik.Core.Logging;

namespace Quorvik.QualitySettings;

/// <summary>The log category of quality settings.</summary>
static class LogID
{
    public static readonly int QUALITY_SETTINGS = EngineLog.CreateCategory("Quality Settings", Colour.White);
}
