using Quorvik.UI;

/// <summary>What has become of the last purchase of what a button sells.</summary>
readonly record struct SuperButtonPurchasePendingState(bool IsPendingPayment, bool IsPendingCollect) : ISuperButtonContent;

/// <summary>Shows a sign for a payment that is on its way, or for something to collect.</summary>
sealed class SuperButtonPurchasePendingStateHandler(SceneObject purchasePendingState, SceneObject collectPendingState)
    : SuperButtonContentHandler<SuperButtonPurchasePendingState>
{
    protected override void ApplyContent(SuperButtonPurchasePendingState content)
    {
        purchasePendingState.Active = content is { IsPendingPayment: true, IsPendingCollect: false };
        collectPendingState.Active = content.IsPendingCollect;
    }
}

/// <summary>Keeps that sign up to date on the button beside it.</summary>
sealed class AutoPurchasePendingStateHandler : Component, IInformationView<HxStoreProduct>
{
    HxStoreProduct? m_product;

    public void Show(HxStoreProduct product)
    {
        m_product = product;
        Refresh();
    }

    public void Refresh()
    {
        bool isPaying = m_product is { IsPendingPayment: true }, isWaiting = !isPaying && m_product is { IsPendingCollect: true };
        Owner.Get<HxButton>()?.SetContent(new SuperButtonPurchasePendingState(isPaying, isWaiting));
    }

    protected override void OnEnable()
    {
        Refresh();
        if (!HxStoreManager.Exists) return;
        HxStoreManager.Instance.OnProductPurchased += OnChanged;
        HxStoreManager.Instance.OnProductPending += OnChanged;
        HxStoreManager.Instance.OnProductConfirmed += OnChanged;
    }

    protected override void OnDisable()
    {
        if (!HxStoreManager.Exists) return;
        HxStoreManager.Instance.OnProductPurchased -= OnChanged;
        HxStoreManager.Instance.OnProductPending -= OnChanged;
        HxStoreManager.Instance.OnProductConfirmed -= OnChanged;
    }

    void OnChanged(HxStoreProduct product)
    {
        if (product == m_product) Refresh();
    }
}
