using Quorvik.UI;

/// <summary>Passes a product to all views below it, and again whenever its state changes.</summary>
sealed class StoreProductComposite : AInformationComposite<HxStoreProduct>
{
    HxStoreProduct? m_product;

    public override void Show(HxStoreProduct product, bool reevaluateChildren = false)
    {
        m_product = product;
        base.Show(product, reevaluateChildren);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (HxStoreManager.Exists) HxStoreManager.Instance.OnProductChanged += OnChanged;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (HxStoreManager.Exists) HxStoreManager.Instance.OnProductChanged -= OnChanged;
    }

    void OnChanged(HxStoreProduct product)
    {
        if (product == m_product) Show(product, reevaluateChildren: true);
    }
}
