using Quorvik.Core.Logging;

/// <summary>Something that is sold for coins, amber or scout tokens. There is one instance for each row of its table.</summary>
sealed class HxInGameStoreProduct
{
    static readonly Dictionary<string, HxInGameStoreProduct> s_productCache = [];

    HxInGameStoreProduct(string id) => Id = id;

    public string Id { get; }
    /// <summary>An item has the same price here as everywhere else.</summary>
    public string CostID { get; private set; } = "";
    public InGameStoreProductDef ProductDef { get; private set; } = new();

    public string RewardID => ProductDef.RewardID;
    public bool HasReward => RewardID.Length > 0;
    public string ItemID => ProductDef.ItemID;
    public bool HasItem => ItemID.Length > 0;

    /// <summary>Returns the product for an ID. If the ID isn't in the table, logs an error and returns an empty product.</summary>
    public static HxInGameStoreProduct Get(string productId)
    {
        if (s_productCache.TryGetValue(productId, out var known)) return known;
        var product = new HxInGameStoreProduct(productId);
        product.Initialise();
        return s_productCache[productId] = product;
    }

    public static void ResetProductCache() => s_productCache.Clear();

    /// <summary>An item can be bought only once.</summary>
    public bool IsPurchasable() => !HasItem || !Inventory.Instance.HasItemCount(ItemID, 1);

    void Initialise()
    {
        if (!BalancingManager.Get<InGameStoreProductTable>().TryGet(Id, out var row))
        {
            Log.Error(LogID.STORE, "InGameStoreProduct with id {0} does not exist in balancing", Id);
            return;
        }
        ProductDef = row;
        CostID = HasItem ? BalancingManager.Get<ItemTable>().Get(ItemID)?.CostListID ?? "" : row.CostListID;
    }
}
