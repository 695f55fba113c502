using Quorvik.TreeFlowManager;

enum StoreScreenTab { Undefined, Subs, Offers, CurrencyPacks, PCDeals }

/// <summary>Will sell amber, offers and memberships.</summary>
partial class StoreScreen
{
    /// <summary>Which tab to show first.</summary>
    public sealed record ContextData(StoreScreenTab DefaultTab = StoreScreenTab.Undefined, bool SuppressOfferRefresh = false);

    /// <summary>Given the page.</summary>
    public static event Action<int>? OnTabChanged { add { } remove { } }

    public static void Launch(
        StoreScreenTab defaultTab,
        bool suppressOfferRefresh = false,
        bool showLoadingScreen = false,
        string? loadingScreen = null) =>
        FlowManager.Instance
            .ReliableTriggerWithContext("StoreScreen", new ContextData(defaultTab, suppressOfferRefresh), showLoadingScreen, loadingScreen);
}
