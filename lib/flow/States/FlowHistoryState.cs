namespace Quorvik.TreeFlowManager;

/// <summary>Leads back to the state that was last active inside it. This game doesn't use it.</summary>
public sealed class FlowHistoryState(string name, FlowStateBehaviour? behaviour = null) : FlowState(name, behaviour)
{
    FlowState? m_previousState;
    object? m_userData;

    public override FlowState? DestinationState => m_previousState;

    public override Task OnPush(FlowContext context)
    {
        FlowManager.Instance.OnStateChangeEnd += OnStateChanged;
        if (context.TargetActiveState == m_previousState && !context.HaveUserData) context.SetUserData(m_userData);
        return base.OnPush(context);
    }

    public override Task OnEnter(FlowContext context)
    {
        m_previousState = null;
        m_userData = null;
        return base.OnEnter(context);
    }

    public override Task OnPop(FlowContext context)
    {
        FlowManager.Instance.OnStateChangeEnd -= OnStateChanged;
        return base.OnPop(context);
    }

    void OnStateChanged(FlowContext context)
    {
        var place = context.TargetActiveState!.ParentDynamicState;
        if (place != null && place != ParentDynamicState) return;
        m_previousState = context.TargetActiveState;
        m_userData = context.UserDataOrNull<object>();
    }
}
