using Quorvik.UI;

/// <summary>Hands a product to all views below, and again whenever something becomes of it.</summary>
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
