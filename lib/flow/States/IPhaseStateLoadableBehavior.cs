namespace Quorvik.TreeFlowManager;

/// <summary>Content of a state that PhaseStateBehaviour can load in advance.</summary>
public interface IPhaseStateLoadableBehavior
{
    float LoadingProgress { get; }
    float UnloadingProgress { get; }
    Task Load(FlowContext context);
    Task Unload();
}
