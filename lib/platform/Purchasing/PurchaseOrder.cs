namespace Quorvik.Platform;

/// <summary>A purchase, as the store reports it.</summary>
public abstract record PurchaseOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info)
{
    /// <summary>Null for an empty cart.</summary>
    public ServiceProduct? Product => Cart.Count > 0 ? Cart[0].Product : null;
}

/// <summary>Paid; what was bought must be handed over.</summary>
public sealed record PendingOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info) : PurchaseOrder(Cart, Info);
/// <summary>Waits for the payment, or for somebody to allow it.</summary>
public sealed record DeferredOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info) : PurchaseOrder(Cart, Info);
/// <summary>Paid and handed over.</summary>
public sealed record ConfirmedOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info) : PurchaseOrder(Cart, Info);
public sealed record FailedOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info, PurchaseFailure Reason, string Details)
    : PurchaseOrder(Cart, Info);

public sealed record CartItem(ServiceProduct Product, int Quantity);

/// <summary>The papers of an order; each store has some of its own.</summary>
public sealed record OrderInfo(string TransactionId, string Receipt)
{
    public string? GooglePlayOrderId { get; init; }
    public string? AppStoreOriginalTransactionId { get; init; }
    /// <summary>The transaction as the App Store has signed it.</summary>
    public string? AppStoreJws { get; init; }
}

public enum PurchaseFailure
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined,
    DuplicateTransaction, ValidationFailure, StoreNotConnected, PurchaseMissing, Unknown,
}

public enum PurchasesFetchFailure { PurchasingUnavailable, StoreNotConnected, Unknown }

/// <summary>Everything that the player has ordered, as far as it still means something.</summary>
public sealed record FetchedOrders(
    IReadOnlyList<ConfirmedOrder> Confirmed, IReadOnlyList<PendingOrder> Pending, IReadOnlyList<DeferredOrder> Deferred);
