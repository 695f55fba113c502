namespace Quorvik.TreeFlowManager;

/// <summary>The content of a state, for phases that load several at once.</summary>
public interface IPhaseStateLoadableBehavior
{
    float LoadingProgress { get; }
    float UnloadingProgress { get; }
    Task Load(FlowContext context);
    Task Unload();
}
