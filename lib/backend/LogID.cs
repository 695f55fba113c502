using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>The log categories of the backend client.</summary>
public static class LogID
{
    public static readonly int
        SERVER_API = EngineLog.CreateCategory("SERVER_API", Colour.White),
        VELQOR = EngineLog.CreateCategory("Velqor", new Colour(0, 1, 0.5f));
}
