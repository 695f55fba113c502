namespace Quorvik.TreeFlowManager;

/// <summary>The start and the target of a transition, and its loading screen.</summary>
readonly record struct FlowTransitionParams(FlowState? From, FlowState Target, string? LoadingScreen);
