using Quorvik.UI;

/// <summary>Shows the state of the last purchase on the button of the same object.</summary>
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
        if (HxStoreManager.Exists) HxStoreManager.Instance.OnProductChanged += OnChanged;
    }

    protected override void OnDisable()
    {
        if (HxStoreManager.Exists) HxStoreManager.Instance.OnProductChanged -= OnChanged;
    }

    void OnChanged(HxStoreProduct product)
    {
        if (product == m_product) Refresh();
    }
}
