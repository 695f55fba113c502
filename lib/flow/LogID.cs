using Quorvik.Core.Logging;

namespace Quorvik.TreeFlowManager;

/// <summary>The log category of the flow library.</summary>
public static class LogID
{
    public static readonly int FLOW_SYSTEM = EngineLog.CreateCategory("Flow");
}
