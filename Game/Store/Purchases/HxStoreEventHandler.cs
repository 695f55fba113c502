using Quorvik.Store.Purchasing;
using Quorvik.TreeFlowManager;

/// <summary>Shows the popups for purchases and gives the player what was bought.</summary>
sealed partial class HxStoreEventHandler : Component
{
    BlockingAsyncScope? m_blockingAsyncScope;
    bool m_purchaseConfirmation;

    /// <summary>Returns false if the player cancels or if the popup can't open.</summary>
    public async Task<bool> ShowPurchaseConfirmation(HxStoreProduct product)
    {
        if (!HxConsentManager.Instance.IsIAPDisclosureEnabled || product.IsSubscription) return true;
        m_purchaseConfirmation = false;
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
        if (!ConfirmationPopup.LaunchConfirmSpendRealMoneyPopup(() => m_purchaseConfirmation = true, product)) return false;
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
        await Loop.Until(() => m_purchaseConfirmation || FlowManager.Instance.ActiveState?.Name != "ConfirmationPopup", DestroyToken);
        return m_purchaseConfirmation;
    }

    public Task ShowPendingPayment(HxStoreProduct product) => ShowMessage(GenericMessagePopupContext.PendingPayment);

    public Task ShowPurchaseError(string message, int code) => ShowMessage(code == (int)PurchaseFailReason.StoreNotConnected
        ? GenericMessagePopupContext.GenericError(networkError: true, canContinue: true, canRetry: false)
        : GenericMessagePopupContext.PurchaseError);

    public Task ShowRestorePurchases(IReadOnlyList<HxStoreProduct> restoredProducts)
    {
        if (restoredProducts.Count > 0) UiSounds.Play(UiSounds.Purchase);
        return ShowMessage(GenericMessagePopupContext.RestorePurchase);
    }

    public void StoreLoadingStart() => m_blockingAsyncScope ??= new(showDelay: 0);

    public void StoreLoadingEnd()
    {
        m_blockingAsyncScope?.Dispose();
        m_blockingAsyncScope = null;
    }

    protected override void OnCreate()
    {
        HxStoreEvents.PurchaseConfirmationEvent.AddListener(ShowPurchaseConfirmation);
        HxStoreEvents.PurchaseSuccessEvent.AddListener(ShowPurchaseSuccess);
        HxStoreEvents.PurchasePendingEvent.AddListener(ShowPendingPayment);
        HxStoreEvents.PurchaseErrorEvent.AddListener(ShowPurchaseError);
        HxStoreEvents.RestorePurchasesEvent.AddListener(ShowRestorePurchases);
        HxStoreEvents.StoreLoadingStart += StoreLoadingStart;
        HxStoreEvents.StoreLoadingEnd += StoreLoadingEnd;
    }

    protected override void OnDestroy()
    {
        HxStoreEvents.PurchaseConfirmationEvent.RemoveListener(ShowPurchaseConfirmation);
        HxStoreEvents.PurchaseSuccessEvent.RemoveListener(ShowPurchaseSuccess);
        HxStoreEvents.PurchasePendingEvent.RemoveListener(ShowPendingPayment);
        HxStoreEvents.PurchaseErrorEvent.RemoveListener(ShowPurchaseError);
        HxStoreEvents.RestorePurchasesEvent.RemoveListener(ShowRestorePurchases);
        StoreLoadingEnd();
    }

    static Task ShowMessage(GenericMessagePopupContext message) => GenericMessagePopup.Instance.ShowMessage(message);

    [AtStart]
    static void Initialize() => HxStoreEvents.Reset();
}
