namespace Quorvik.TreeFlowManager;

/// <summary>One way through the tree, and the loading screen that covers it.</summary>
readonly record struct FlowTransitionParams(FlowState? From, FlowState Target, string? LoadingScreen);
