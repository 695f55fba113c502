namespace Quorvik.TreeFlowManager;

/// <summary>A state that could not be opened.</summary>
/// <param name="Target">Where the flow was to go.</param>
/// <param name="Context">What was to travel along; whoever tries again passes it on.</param>
/// <param name="IsBack">The player is where he was before; otherwise there may be no screen at all.</param>
public sealed record FlowFailure(FlowState Target, object? Context, Exception Error, bool IsBack);
