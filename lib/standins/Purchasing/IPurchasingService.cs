namespace Quorvik.StandIns;

/// <summary>
/// A store that provides prices and accepts payments. An order remains open until the game confirms that the player has received the
/// items. Results are reported by events on the main thread.
/// </summary>
public interface IPurchasingService
{
    /// <summary>Raised with the reason.</summary>
    event Action<string>? StoreDisconnected;
    event Action<IReadOnlyList<ServiceProduct>>? ProductsFetched;
    event Action<IReadOnlyList<ProductDefinition>, string>? ProductsFetchFailed;
    event Action<FetchedOrders>? PurchasesFetched;
    event Action<PurchasesFetchFailure, string>? PurchasesFetchFailed;
    event Action<PendingOrder>? PurchasePending;
    event Action<ConfirmedOrder>? PurchaseConfirmed;
    /// <summary>Also raised if an order could not be confirmed; it remains open then.</summary>
    event Action<FailedOrder>? PurchaseFailed;
    event Action<DeferredOrder>? PurchaseDeferred;

    bool IsOffline { get; }
    /// <summary>The product list that is part of the game.</summary>
    string DefaultCatalogue { get; }
    /// <summary>Null on platforms with another store.</summary>
    IAppStoreExtension? AppStore { get; }

    /// <summary>Sets how often it reconnects after the connection was lost.</summary>
    void SetReconnectionAttempts(int most);
    Task Connect();
    void FetchProducts(IReadOnlyList<ProductDefinition> definitions);
    void FetchPurchases();
    void Purchase(ServiceProduct product);
    /// <summary>Confirms that the player has received the items.</summary>
    void Confirm(PendingOrder order);
    /// <param name="done">Receives whether it was successful, and an error message.</param>
    void RestoreTransactions(Action<bool, string?> done);

    /// <summary>True for permanent purchases and active subscriptions.</summary>
    bool IsOwned(string productId);

    /// <summary>Null if the player has never had a subscription. Throws an `IOException` if the store can't be reached.</summary>
    Task<ServiceSubscription?> FetchSubscription();
    /// <summary>Opens the store's page for managing subscriptions; completes when the player has closed it.</summary>
    Task ManageSubscriptions();
}

/// <summary>Functions that only the App Store has.</summary>
public interface IAppStoreExtension
{
    bool CanMakePayments { get; }
    /// <summary>Simulates that a parent has to approve each purchase.</summary>
    bool SimulatesAskToBuy { get; set; }
    IReadOnlyDictionary<string, string> ProductDetails { get; }
}
