namespace Quorvik.TreeFlowManager;

/// <summary>The root of a subtree that can be opened on top of any state.</summary>
public sealed class FlowDynamicState(string name, FlowStateBehaviour? behaviour = null) : FlowState(name, behaviour)
{
    FlowState? m_dynamicParent;

    /// <summary>The state on top of which it is open; null while it is closed.</summary>
    public override FlowState? Parent => m_dynamicParent;

    public override Task OnPush(FlowContext context)
    {
        m_dynamicParent = context.CurrentTraversingState;
        return base.OnPush(context);
    }

    public override async Task OnPop(FlowContext context)
    {
        try { await base.OnPop(context); }
        finally { m_dynamicParent = null; }
    }
}
