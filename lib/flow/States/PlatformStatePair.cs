using Quorvik.Core;

namespace Quorvik.TreeFlowManager;

/// <summary>The state where the game begins on some platforms.</summary>
public sealed record PlatformStatePair(PlatformUtility.Platform PlatformFlag, string State);
