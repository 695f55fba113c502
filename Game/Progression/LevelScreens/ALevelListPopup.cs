using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>
/// The list of levels. After a level-up it first animates the XP bars and then opens the level-up screen; it can't be closed meanwhile.
/// </summary>
abstract class ALevelListPopup<TDef>(ALevelScrollGrid<TDef> scrollGrid) : HxWindow where TDef : class, ILevelDef
{
    bool m_isLevelUpFlowRunning;
    Box m_continue = null!;

    /// <summary>The name of the level-up sequence, during which input is disabled.</summary>
    protected abstract string FlowName { get; }

    protected static bool IsLevelUpPending => LevelLadder.Of<TDef>().IsLevelUpPending;

    /// <summary>Selects the player's current level.</summary>
    protected override SceneObject? FirstSelected => scrollGrid.ButtonOf(LevelLadder.Of<TDef>().Level - 1);

    protected abstract void LaunchLevelUp();

    /// <summary>Starts the level-up sequence if a new level hasn't been shown yet.</summary>
    public void TryLevelUpFlow()
    {
        scrollGrid.Refresh();
        if (IsLevelUpPending && !m_isLevelUpFlowRunning) LevelUpFlow().Forget();
        scrollGrid.ScrollToItem(LevelLadder.Of<TDef>().Level - 1, 0);
    }

    public override void HandleCancelButton()
    {
        if (!IsLevelUpPending) base.HandleCancelButton();
    }

    /// <param name="infoPopup">The popup that explains these levels.</param>
    protected static void Add(Scene scene, ALevelListPopup<TDef> list, string header, string infoPopup)
    {
        (list.HeaderStringKey, list.MenuFrameState) = (header, LevelCard.AroundLists);
        var cards = LevelCard.List(list.Cards(), infoPopup);
        cards.Add(list.m_continue = new("Read", Pin.At(Align.Bottom, 300, 72, 0, Gap.Wide), active: false)
        {
            new Row { Alignment = Align.Centre },
            Ui.MainButton(Words.Of("core.continue"), () => list.m_continue.Active = false, "Continue"),
        });
        scene.AddPopup(list, cards);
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

    /// <summary>Called after the level-up screen was closed.</summary>
    protected virtual void RefreshAfterLevelUp() => scrollGrid.Refresh();

    Box Cards() => scrollGrid.Build();

    /// <summary>The list can be open over any screen, so other screens are opened through the hub.</summary>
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
        m_isLevelUpFlowRunning = true;
        try
        {
            using (new DisableUIInputScope(FlowName))
            {
                await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
                await Loop.Delay(LevelUpManager.Instance.LevelUpDelayTime, TimeKind.Real, DestroyToken);
            }
            if (!HxTutorialManager.Instance.IsFTUEComplete()) await LetPlayerRead();
            LaunchLevelUp();
        }
        finally { m_isLevelUpFlowRunning = false; }
    }

    /// <summary>In the first hour the cards are new to the player, so they stay until a button is pressed.</summary>
    async Task LetPlayerRead()
    {
        m_continue.Active = true;
        Focus.Select(Ui.MainChoice(m_continue));
        await Loop.Until(() => !m_continue.Active, DestroyToken);
    }
}
