using Quorvik.Core.Logging;

namespace Quorvik.Core;

/// <summary>The log categories of the core library.</summary>
public static class LogID
{
    public static readonly int
        CORE = EngineLog.CreateCategory("Core", new Colour(0, 0.5f, 1)),
        GAME_OBJECT_POOL = EngineLog.CreateCategory("GameObjectPool", new Colour(0.7173107f, 0.3820755f, 1)),
        PLATFORM = EngineLog.CreateCategory("Platform", new Colour(0, 0.4f, 1)),
        KVS = EngineLog.CreateCategory("KVS");
}
