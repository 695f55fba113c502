using Quorvik.Core;

namespace Quorvik.TreeFlowManager;

/// <summary>The initial state for some platforms.</summary>
public sealed record PlatformStatePair(PlatformUtility.Platform PlatformFlag, string State);
