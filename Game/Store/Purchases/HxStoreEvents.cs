using Quorvik.Core;

/// <summary>What a purchase wants from the screens. Whoever raises one of these waits until the player is done with it.</summary>
static class HxStoreEvents
{
    public static AwaitableEvent<bool, HxStoreProduct> PurchaseConfirmationEvent { get; } = new();
    public static AwaitableEventVoid<HxStoreProduct, bool> PurchaseSuccessEvent { get; } = new();
    public static AwaitableEventVoid<HxStoreProduct> PurchasePendingEvent { get; } = new();
    public static AwaitableEventVoid<string, int> PurchaseErrorEvent { get; } = new();
    public static AwaitableEventVoid<IReadOnlyList<HxStoreProduct>> RestorePurchasesEvent { get; } = new();

    public static event Action? StoreLoadingStart;
    public static event Action? StoreLoadingEnd;

    /// <summary>Whether the player wants to pay.</summary>
    public static Task<bool> PurchaseConfirmationPopup(HxStoreProduct product) => PurchaseConfirmationEvent.Invoke(product);
    /// <summary>Hands over what was bought.</summary>
    public static Task PurchaseSuccessPopup(HxStoreProduct product, bool restoredPurchase) =>
        PurchaseSuccessEvent.Invoke(product, restoredPurchase);
    public static Task PurchasePendingPopup(HxStoreProduct product) => PurchasePendingEvent.Invoke(product);
    public static Task PurchaseErrorPopup(string message, int code) => PurchaseErrorEvent.Invoke(message, code);
    public static Task RestorePurchasesPopup(IReadOnlyList<HxStoreProduct> restoredProducts) =>
        RestorePurchasesEvent.Invoke(restoredProducts);

    public static void BeginLoading() => StoreLoadingStart?.Invoke();
    public static void EndLoading() => StoreLoadingEnd?.Invoke();

    public static void Reset()
    {
        PurchaseConfirmationEvent.Reset();
        PurchaseSuccessEvent.Reset();
        PurchasePendingEvent.Reset();
        PurchaseErrorEvent.Reset();
        RestorePurchasesEvent.Reset();
    }
}
