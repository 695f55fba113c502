namespace Quorvik.TreeFlowManager;

/// <summary>Describes a state that could not be opened.</summary>
/// <param name="Target">The state to be opened.</param>
/// <param name="Context">The object of the trigger, which is needed for another attempt.</param>
/// <param name="IsBack">Whether the flow has returned to the previous state. If not, there may be no screen at all.</param>
public sealed record FlowFailure(FlowState Target, object? Context, Exception Error, bool IsBack);
