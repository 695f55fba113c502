namespace Quorvik.StandIns;

/// <summary>An order, as reported by the store.</summary>
public abstract record PurchaseOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info)
{
    /// <summary>Null if the cart is empty.</summary>
    public ServiceProduct? Product => Cart.Count > 0 ? Cart[0].Product : null;
}

/// <summary>The order is paid, and the player has to receive the items.</summary>
public sealed record PendingOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info) : PurchaseOrder(Cart, Info);
/// <summary>The order waits for the payment or for an approval.</summary>
public sealed record DeferredOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info) : PurchaseOrder(Cart, Info);
/// <summary>The order is paid, and the player has received the items.</summary>
public sealed record ConfirmedOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info) : PurchaseOrder(Cart, Info);
public sealed record FailedOrder(IReadOnlyList<CartItem> Cart, OrderInfo Info, PurchaseFailure Reason, string Details)
    : PurchaseOrder(Cart, Info);

public sealed record CartItem(ServiceProduct Product, int Quantity);

/// <summary>The receipt data of an order. Some fields are specific to one store.</summary>
public sealed record OrderInfo(string TransactionId, string Receipt)
{
    public string? GooglePlayOrderId { get; init; }
    public string? AppStoreOriginalTransactionId { get; init; }
    /// <summary>The transaction signed by the App Store.</summary>
    public string? AppStoreJws { get; init; }
}

/// <summary>Why a purchase has failed.</summary>
public enum PurchaseFailure
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined,
    DuplicateTransaction, ValidationFailure, StoreNotConnected, PurchaseMissing, Unknown,
}

/// <summary>Why the list of orders could not be fetched.</summary>
public enum PurchasesFetchFailure { PurchasingUnavailable, StoreNotConnected, Unknown }

/// <summary>All orders that still matter.</summary>
public sealed record FetchedOrders(
    IReadOnlyList<ConfirmedOrder> Confirmed, IReadOnlyList<PendingOrder> Pending, IReadOnlyList<DeferredOrder> Deferred);
