using Quorvik.Core.Logging;

namespace Quorvik.Tutorial;

/// <summary>The log category of tutorials.</summary>
static class LogID
{
    public static readonly int TUTORIAL = EngineLog.CreateCategory("Utils", Colour.Hex(0xDB63C3));
}
