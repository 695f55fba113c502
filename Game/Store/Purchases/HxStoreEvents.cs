using Quorvik.Core;

/// <summary>Events by which a purchase asks for popups. Raising one of them waits until the player has closed the popup.</summary>
static class HxStoreEvents
{
    static readonly Listeners<Action> s_loading = new(), s_loaded = new();

    public static AwaitableEvent<bool, HxStoreProduct> PurchaseConfirmationEvent { get; } = new();
    public static AwaitableEventVoid<HxStoreProduct, bool> PurchaseSuccessEvent { get; } = new();
    public static AwaitableEventVoid<HxStoreProduct> PurchasePendingEvent { get; } = new();
    public static AwaitableEventVoid<string, int> PurchaseErrorEvent { get; } = new();
    public static AwaitableEventVoid<IReadOnlyList<HxStoreProduct>> RestorePurchasesEvent { get; } = new();

    public static event Action? StoreLoadingStart { add => s_loading.Add(value); remove => s_loading.Remove(value); }
    public static event Action? StoreLoadingEnd { add => s_loaded.Add(value); remove => s_loaded.Remove(value); }

    /// <summary>Returns whether the player confirms the payment.</summary>
    public static Task<bool> PurchaseConfirmationPopup(HxStoreProduct product) => PurchaseConfirmationEvent.Invoke(product);
    /// <summary>Gives the player what was bought.</summary>
    public static Task PurchaseSuccessPopup(HxStoreProduct product, bool restoredPurchase) =>
        PurchaseSuccessEvent.Invoke(product, restoredPurchase);
    public static Task PurchasePendingPopup(HxStoreProduct product) => PurchasePendingEvent.Invoke(product);
    public static Task PurchaseErrorPopup(string message, int code) => PurchaseErrorEvent.Invoke(message, code);
    public static Task RestorePurchasesPopup(IReadOnlyList<HxStoreProduct> restoredProducts) =>
        RestorePurchasesEvent.Invoke(restoredProducts);

    public static void BeginLoading() => s_loading.All?.Invoke();
    public static void EndLoading() => s_loaded.All?.Invoke();

    public static void Reset()
    {
        PurchaseConfirmationEvent.Reset();
        PurchaseSuccessEvent.Reset();
        PurchasePendingEvent.Reset();
        PurchaseErrorEvent.Reset();
        RestorePurchasesEvent.Reset();
    }
}
