namespace Quorvik.TreeFlowManager;

/// <summary>Base class of states that call the handlers on objects of a scene.</summary>
public abstract class AHandlerStateBehaviour : FlowStateBehaviour
{
    private protected readonly StateHandlers m_handlers = new();

    public override Task OnEnter(FlowContext context) => m_handlers.Enter(context);
    public override Task OnExit(FlowContext context) => m_handlers.Exit(context);
    public override Task OnTriggerToSelf(FlowContext context) => m_handlers.TriggerToSelf(context);
    public override void OnFlowComplete(FlowContext context) => m_handlers.FlowComplete(context);
}
