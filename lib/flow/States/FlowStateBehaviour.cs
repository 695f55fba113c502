namespace Quorvik.TreeFlowManager;

/// <summary>Base class of what a state does when it is opened, entered, left and closed.</summary>
public abstract class FlowStateBehaviour
{
    FlowState? m_owner;

    public FlowState Owner => m_owner!;
    public virtual float LoadingProgress => 0;
    public virtual float UnloadingProgress => 0;

    /// <summary>The weight of this state in the progress of a transition.</summary>
    public virtual int TrackProgress(bool loading) => 0;

    public virtual void OnInit(FlowState owner) => m_owner = owner;
    public virtual Task OnPush(FlowContext context) => Task.CompletedTask;
    public virtual Task OnEnter(FlowContext context) => Task.CompletedTask;
    public virtual Task OnExit(FlowContext context) => Task.CompletedTask;
    public virtual Task OnPop(FlowContext context) => Task.CompletedTask;
    public virtual Task OnTriggerToSelf(FlowContext context) => Task.CompletedTask;
    public virtual void OnFlowComplete(FlowContext context) { }
}
