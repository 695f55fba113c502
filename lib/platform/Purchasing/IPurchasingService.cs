namespace Quorvik.Platform;

/// <summary>
/// The store of a system: it has the prices, takes the payments, and keeps an order open until the game has handed over what was bought.
/// Answers come as events, on the main thread.
/// </summary>
public interface IPurchasingService
{
    /// <summary>With the reason.</summary>
    event Action<string>? StoreDisconnected;
    event Action<IReadOnlyList<ServiceProduct>>? ProductsFetched;
    event Action<IReadOnlyList<ProductDefinition>, string>? ProductsFetchFailed;
    event Action<FetchedOrders>? PurchasesFetched;
    event Action<PurchasesFetchFailure, string>? PurchasesFetchFailed;
    event Action<PendingOrder>? PurchasePending;
    event Action<ConfirmedOrder>? PurchaseConfirmed;
    /// <summary>Also for an order that could not be confirmed, and stays open.</summary>
    event Action<FailedOrder>? PurchaseFailed;
    event Action<DeferredOrder>? PurchaseDeferred;

    bool IsOffline { get; }
    /// <summary>The list of products that comes with the game.</summary>
    string DefaultCatalogue { get; }
    /// <summary>Null on systems with another store.</summary>
    IAppStoreExtension? AppStore { get; }

    /// <summary>How often it tries again when the line breaks.</summary>
    void SetReconnectionAttempts(int most);
    Task Connect();
    void FetchProducts(IReadOnlyList<ProductDefinition> definitions);
    void FetchPurchases();
    void Purchase(ServiceProduct product);
    /// <summary>What was bought has been handed over.</summary>
    void Confirm(PendingOrder order);
    /// <param name="done">Given whether it worked, and what went wrong.</param>
    void RestoreTransactions(Action<bool, string?> done);

    /// <summary>Bought for good, or a subscription that runs.</summary>
    bool IsOwned(string productId);

    /// <summary>Null for who has never had one. Throws an `IOException` when the store can't be reached.</summary>
    Task<ServiceSubscription?> FetchSubscription();
    /// <summary>The store's own page, where a subscription is ended; ends when the player has left it.</summary>
    Task ManageSubscriptions();
}

/// <summary>What only one of the two stores can do.</summary>
public interface IAppStoreExtension
{
    bool CanMakePayments { get; }
    /// <summary>A parent is asked before each purchase.</summary>
    bool SimulatesAskToBuy { get; set; }
    IReadOnlyDictionary<string, string> ProductDetails { get; }
}
