using Quorvik.TreeFlowManager;

/// <summary>
/// A list of levels. When there is a new one, it first lets the bars fill, and can't be left before the celebration that follows.
/// </summary>
abstract class ALevelListPopup : HxWindow
{
    protected abstract bool IsLevelUpPending { get; }
    protected abstract int Level { get; }

    /// <summary>Whoever watches the bars shall not press anything.</summary>
    protected abstract string FlowName { get; }

    protected abstract void RefreshCards();
    protected abstract void ScrollToLevel(int index);
    protected abstract void LaunchLevelUp();

    /// <summary>Begins the celebration if there is one to come.</summary>
    public void TryLevelUpFlow()
    {
        RefreshCards();
        if (IsLevelUpPending) LevelUpFlow().Forget();
        ScrollToLevel(Level - 1);
    }

    public override void HandleCancelButton()
    {
        if (!IsLevelUpPending) base.HandleCancelButton();
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        TryLevelUpFlow();
    }

    protected override Task OnLostFocus(FlowContext context)
    {
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
        return base.OnLostFocus(context);
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        if (IsLevelUpPending) MenuFrameOverlay.Instance?.ShowBackButton(false);
        else RefreshAfterLevelUp();
        MenuFrameOverlay.Instance?.SetLeaveScreenTriggerOverride(Leave);
    }

    /// <summary>The celebration may just be over.</summary>
    protected virtual void RefreshAfterLevelUp() => RefreshCards();

    /// <summary>The list lies on top of any place; other places are reached by way of the yard.</summary>
    bool Leave(string trigger)
    {
        if (trigger == "Close")
        {
            Close();
            return true;
        }
        if (trigger != "MainHubScreen") Trigger("MainHubScreen", true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        ReliableTrigger(trigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        return true;
    }

    async Task LevelUpFlow()
    {
        using var noInput = new DisableUIInputScope(FlowName);
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
        await Loop.Delay(LevelUpManager.Instance.LevelUpDelayTime, TimeKind.Real, DestroyToken);
        LaunchLevelUp();
    }
}
