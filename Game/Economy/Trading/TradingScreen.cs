using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The trading screen: lists the trades of one category and shows the selected one.</summary>
sealed partial class TradingScreen : HxWindow, IScrollGridProvider, ISelfTriggerHandler
{
    readonly List<TradeDef> m_currentTabTradeDefs = [];
    TradeDef? m_currentlySelectedTradeDef;
    string m_currentTabTag = "";

    public sealed record ContextData(TradeDef? InitialTradeDef);

    /// <summary>Null while no trade is selected.</summary>
    public TradeDef? SelectedTradeDef => m_currentlySelectedTradeDef;
    public string CurrentTabTag => m_currentTabTag;

    public static void Launch(bool showLoadingScreen, TradeDef? initialTradeDef = null) => FlowManager.Instance.ReliableTriggerWithContext(
        "TradingScreen", new ContextData(initialTradeDef), showLoadingScreen,
        showLoadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);

    /// <summary>Selects the category of trades by the tag of their results.</summary>
    public void SetTab(string tag)
    {
        if (tag == m_currentTabTag) return;
        m_currentTabTag = tag;
        m_tabNameText.Key = $"trading_screen.tab.{tag}";
        foreach (var tab in m_tabs) tab.Init(tag);
        RefreshUI(forceResetScrollGrid: true);
    }

    public void TradeDefOnClick(int listIndex)
    {
        // Right after a change of tab, a cell may still belong to the previous one.
        if (listIndex >= m_currentTabTradeDefs.Count) return;
        var trade = m_currentTabTradeDefs[listIndex];
        // With keyboard or gamepad, a second press on a trade selects the button, which would otherwise be many steps away.
        if (Focus.ByKeys && trade.ID == m_currentlySelectedTradeDef?.ID) m_currentTradeUI.SelectExecuteButton();
        m_currentlySelectedTradeDef = trade;
        ShowSelected(forceRepopulate: false);
        m_scrollGrid.RefreshVisibleObjects();
    }

    public void RefreshUI(bool forceResetScrollGrid)
    {
        int countBefore = m_currentTabTradeDefs.Count;
        m_currentTabTradeDefs.Clear();
        foreach (var trade in BalancingManager.Get<TradeDefTable>().Rows)
            if (BalancingManager.Get<ItemTable>().Get(trade.OutputItemID) is { } item && TagManager.IsTagOfType(item.Tag, m_currentTabTag))
                m_currentTabTradeDefs.Add(trade);
        m_currentTabTradeDefs.Sort(TradingManager.TradeDefSort);
        if (forceResetScrollGrid) m_currentlySelectedTradeDef = m_currentTabTradeDefs.Count > 0 ? m_currentTabTradeDefs[0] : null;
        if (forceResetScrollGrid || m_currentTabTradeDefs.Count != countBefore) m_scrollGrid.ResetAll(resetScrollPosition: true);
        else m_scrollGrid.RefreshVisibleObjects();
        ShowSelected(forceRepopulate: false);
    }

    public static void OnSubscriberUpsell() => NotASubscriberPopup.Launch(SubscriptionBenefit.TradingBonus, showButtonPanel: true);

    int IScrollGridProvider.ScrollGridItemCount() => m_currentTabTradeDefs.Count;
    Prefab IScrollGridProvider.ScrollGridTemplate(int itemIndex) => s_item;
    void IScrollGridProvider.UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) => ((TradeDefScrollGridItemUI)cell).Init(
        this, m_currentTabTradeDefs[itemIndex], itemIndex, m_currentTabTradeDefs[itemIndex].ID == m_currentlySelectedTradeDef?.ID);

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        var view = LevelLoadingManager.Instance.ShowLiveEnvironment();
        WhileShown(() => m_place.Active = true, () =>
        {
            view.Dispose();
            m_place.Active = false;
        });
        WhileShown(() => SubscriptionsManager.Instance.OnSubscriptionStateChanged += OnSubscriptionStateChanged,
            () => SubscriptionsManager.Instance.OnSubscriptionStateChanged -= OnSubscriptionStateChanged);
        if (!SelectDefaultTradeDef(context)) SetTab(m_tabs[0].TabTag);
        foreach (var tab in m_tabs) tab.Init(m_currentTabTag);
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        Cart.Greet();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        SelectDefaultTradeDef(context);
        RefreshUI(forceResetScrollGrid: false);
    }

    protected override void OnLanguageChanged() => ShowSelected(forceRepopulate: true);

    Task ISelfTriggerHandler.OnTriggerToSelf(FlowContext context)
    {
        SelectDefaultTradeDef(context);
        return Task.CompletedTask;
    }

    /// <summary>Selects the trade that the caller has requested.</summary>
    bool SelectDefaultTradeDef(FlowContext context)
    {
        if (!context.UserDataCanCast<ContextData>() || context.GetUserData<ContextData>().InitialTradeDef is not { } trade) return false;
        if (BalancingManager.Get<ItemTable>().Get(trade.OutputItemID) is { } item
            && m_tabs.Find(tab => TagManager.IsTagOfType(item.Tag, tab.TabTag)) is { } tab) SetTab(tab.TabTag);
        m_currentlySelectedTradeDef = trade;
        ShowSelected(forceRepopulate: false);
        m_scrollGrid.RefreshVisibleObjects();
        int index = m_currentTabTradeDefs.FindIndex(one => one.ID == trade.ID);
        if (index >= 0) m_scrollGrid.TweenScrollToIndex(index, 0.5f, 0);
        return true;
    }

    void ShowSelected(bool forceRepopulate)
    {
        if (m_currentlySelectedTradeDef is not { } trade) return;
        m_currentTradeUI.SetCurrentTradeDef(trade, forceRepopulate);
        m_upsell.Active = !SubscriptionsManager.Instance.IsSubscribed && !HxConsentManager.Instance.IsAgeRestrictedUser;
        m_word.Key = $"trading_screen.tamsa.{trade.ID}";
    }

    void OnSubscriptionStateChanged(Subscription? subscription) => ShowSelected(forceRepopulate: true);
}
