using Quorvik.Core.Logging;

namespace Quorvik.PlatformServices;

/// <summary>The log categories of the platform services.</summary>
public static class LogID
{
    public static readonly int
        PLATFORM_SERVICES = EngineLog.CreateCategory("PlatformServices"),
        GAME_SERVICE = EngineLog.CreateCategory("PlatformServices_GameService");
}
