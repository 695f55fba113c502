namespace Quorvik.TreeFlowManager;

/// <summary>Marks a state that the game knows but cannot open yet.</summary>
public sealed class NotOpenYet : FlowStateBehaviour;
