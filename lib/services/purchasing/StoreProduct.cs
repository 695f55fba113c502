using Quorvik.StandIns;

namespace Quorvik.Store.Purchasing;

/// <summary>A product for sale: its data from the catalogue and the store, and the state of its last order.</summary>
public sealed class StoreProduct(ServiceProduct product)
{
    bool m_detailsFetched;

    public ServiceProduct InternalProduct { get; private set; } = product;
    public ProductProperties Properties { get; } = new();
    public ProductPricingInfo Pricing { get; } = new();

    /// <summary>The last order that the store has reported; null if there is none.</summary>
    public PurchaseOrder? LatestOrder { get; private set; }
    /// <summary>Ordered, but not paid yet.</summary>
    public bool AwaitsPayment => LatestOrder is DeferredOrder;
    /// <summary>Paid, but not given to the player yet.</summary>
    public bool AwaitsCollection => LatestOrder is PendingOrder;
    public bool IsPurchaseComplete => LatestOrder is ConfirmedOrder;

    public bool IsEnabled => InternalProduct.Definition.IsEnabled;
    public bool IsReady => IsEnabled && m_detailsFetched;
    public string Id => InternalProduct.Definition.Id;
    public string StoreSpecificId => InternalProduct.Definition.StoreSpecificId;
    public string Group => Properties.GetString("Group", "");
    public string LocalisedTitle => InternalProduct.Details?.LocalisedTitle ?? StoreSpecificId;
    public bool IsConsumable => InternalProduct.Definition.Type == ProductType.Consumable;
    public bool IsNonConsumable => InternalProduct.Definition.Type == ProductType.NonConsumable;
    public bool IsSubscription => InternalProduct.Definition.Type == ProductType.Subscription;

    public void UpdateProductInfo(ServiceProduct product)
    {
        InternalProduct = product;
        Properties.Update(product.Definition);
        m_detailsFetched = true;
        Pricing.Update(Properties, product.Details, Properties.GetEditorOverrides());
    }

    public bool IsPromotionalOfferProduct() => IsSubscription && Pricing.SubInfo?.WinbackPeriod != null;

    /// <summary>A failed attempt doesn't replace an open order.</summary>
    internal void Record(PurchaseOrder order)
    {
        if (order is FailedOrder && LatestOrder is not null and not FailedOrder) return;
        LatestOrder = order;
    }

    internal void ForgetOrders() => LatestOrder = null;
}
