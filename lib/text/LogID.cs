using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>The log category of the user interface.</summary>
public static class LogID
{
    public static readonly int UI = EngineLog.CreateCategory("UI");
}
