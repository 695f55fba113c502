using Quorvik.Core;

/// <summary>Lists everything that is sold for in-game currency, in the order in which the store shows it.</summary>
sealed class HxInGameStoreManager : SceneSingleton<HxInGameStoreManager>
{
    public List<HxInGameStoreProduct> GetAllProducts() => Sorted(static _ => true);
    public List<HxInGameStoreProduct> GetAllPurchasableProducts() => Sorted(static product => product.IsPurchasable());

    /// <summary>Sorts charms by the closet level that they need, and everything else by amount.</summary>
    public static void SortProducts(List<HxInGameStoreProduct> products) => products.Sort(Compare);

    static List<HxInGameStoreProduct> Sorted(Predicate<HxInGameStoreProduct> isWanted)
    {
        var products = BalancingManager.Get<InGameStoreProductTable>().Rows.Select(row => HxInGameStoreProduct.Get(row.ID)).ToList();
        products.RemoveAll(product => !isWanted(product));
        SortProducts(products);
        return products;
    }

    static int Compare(HxInGameStoreProduct a, HxInGameStoreProduct b)
    {
        if (Charm(a) is { } charm && Charm(b) is { } other) return charm.MinClosetLevel.CompareTo(other.MinClosetLevel);
        if (Reward(a) is { } reward && Reward(b) is { } second)
        {
            if (reward.Currencies is [var money, ..] && second.Currencies is [var less, ..] && money.Currency == less.Currency)
                return money.Amount.CompareTo(less.Amount);
            if (reward.Energies is [var energy, ..] && second.Energies is [var weaker, ..] && energy.Energy == weaker.Energy)
                return energy.Amount.CompareTo(weaker.Amount);
        }
        return string.Compare(a.Id, b.Id, StringComparison.CurrentCulture);
    }

    static GachaModifier? Charm(HxInGameStoreProduct product) =>
        product.HasItem ? BalancingManager.Get<GachaModifierTable>().GetModifierForItem(product.ItemID) : null;

    static RewardDef? Reward(HxInGameStoreProduct product) =>
        product.HasReward ? RewardManager.Instance.GetRewardDef(product.RewardID) : null;

    [AtStart]
    static void RuntimeInit() => HxInGameStoreProduct.ResetProductCache();
}
