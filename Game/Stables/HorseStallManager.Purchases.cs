using Quorvik.Core.KVS;
using Quorvik.Core.Logging;
using static HorseStallsModel;

/// <summary>Buys stalls.</summary>
sealed partial class HorseStallManager
{
    const string Reason = "BuyStall";

    public event Action? OnStallPurchased;

    /// <summary>The player levels that add a rehab stall.</summary>
    public List<int> GetPlayerLevelsForRehabStall() =>
    [
        .. from row in BalancingManager.Get<HorseStallByPlayerLevelTable>().Rows where row.RehabStallsAdded > 0 select row.PlayerLevel,
    ];

    public List<HorseStallPurchaseCost> GetUnpurchasedRehabStallCosts() =>
        Unpurchased(BalancingManager.Get<HorseRehabStallPurchaseCostTable>().Rows, Stalls.PurchasedRehabStallIDs);

    /// <summary>The cheapest one that wasn't bought yet; null when there is none.</summary>
    public HorseStallPurchaseCost? GetNextRehabStallPurchaseCost() => GetUnpurchasedRehabStallCosts().MinBy(row => row.CostAmount);

    /// <summary>The cheapest one that wasn't bought yet, regardless of its required level; null when there is none.</summary>
    public HorseStallPurchaseCost? GetNextStandardStallPurchaseCost(CurrencyType costCurrency) =>
        UnpurchasedStandard(costCurrency).MinBy(row => row.CostAmount);

    public int GetNumStandardStallsAvailableForPurchase(CurrencyType costCurrency) => UnpurchasedStandard(costCurrency).Count;

    public void PurchaseNextStandardStall(CurrencyType currencyType, Action? purchaseSuccessAction)
    {
        if (GetNextStandardStallPurchaseCost(currencyType) is { } next)
            Purchase(next, Stalls.PurchasedStandardStallIDs, purchaseSuccessAction);
        else Log.Error(LogID.STALL_MANAGER, "Attempting to purchase next {0} Currency stall when none available", currencyType);
    }

    public void PurchaseNextRehabStall(Action? purchaseSuccessAction)
    {
        if (GetNextRehabStallPurchaseCost() is { } next) Purchase(next, Stalls.PurchasedRehabStallIDs, purchaseSuccessAction);
        else Log.Error(LogID.STALL_MANAGER, "Attempting to purchase next stall when none available");
    }

    /// <summary>Asks for confirmation before spending amber. When the player can't pay, a popup says so and nothing happens.</summary>
    public void TryPurchaseNewStall(int minPlayerLevel, CurrencyType costCurrency, int costAmount, int numStandardStalls,
        int numStandardStallsSubs, int numRehabStalls, int numRehabStallsSubs, Action? onSuccessfulPurchaseAction)
    {
        int level = PlayerXPManager.Instance.GetPlayerLevel();
        if (level < minPlayerLevel)
        {
            Log.Error(LogID.STALL_MANAGER, "Attempting to purchase next stall when below the required player level. {0} < {1}",
                level, minPlayerLevel);
            return;
        }
        if (costCurrency == CurrencyType.None)
        {
            Log.Error(LogID.STALL_MANAGER, "Attempting to purchase next stall with invalid currency type");
            return;
        }
        if (costCurrency == CurrencyType.Premium) Utils.TrySpendPCWithPopups(costAmount, Build, Reason);
        else if (Utils.TrySpendCurrencyWithErrorPopup(costCurrency, costAmount, Reason)) Build();

        void Build()
        {
            Report("Stable", HorseStallType.Standard, numStandardStalls);
            Report("StableSub", HorseStallType.StandardSubscriber, numStandardStallsSubs);
            Report("Rehab", HorseStallType.Rehab, numRehabStalls);
            Report("RehabSub", HorseStallType.RehabSubscriber, numRehabStallsSubs);
            AddNewHorseStalls(numStandardStalls, numStandardStallsSubs, numRehabStalls, numRehabStallsSubs);
            onSuccessfulPurchaseAction?.Invoke();
            OnStallPurchased?.Invoke();
            if (numStandardStalls + numStandardStallsSubs > 0)
                GenericRewardsPopup.LaunchPurchasedHorseStalls(numStandardStalls, numStandardStallsSubs);
        }
    }

    /// <summary>Adds one standard stall, only once for each product.</summary>
    public void GiveStoreProductStall(string productID)
    {
        if (Stalls.PurchasedStoreProductIDs.Contains(productID)) return;
        AddNewHorseStall(HorseStallType.Standard);
        Stalls.PurchasedStoreProductIDs.Add(productID);
    }

    void Purchase(HorseStallPurchaseCost stall, RecordList<int> bought, Action? whenDone) =>
        TryPurchaseNewStall(stall.MinPlayerLevel, stall.CostCurrency, stall.CostAmount, stall.StandardStallsAdded,
            stall.StandardStallsAddedSubs, stall.RehabStallsAdded, stall.RehabStallsAddedSubs, () =>
            {
                bought.Add(stall.ID);
                whenDone?.Invoke();
            });

    void Report(string name, HorseStallType type, int added)
    {
        int count = GetStallCount(type);
        for (int i = 0; i < added; i++) HxAnalytics.Stall(name, count + i);
    }

    static List<HorseStallPurchaseCost> UnpurchasedStandard(CurrencyType currency) =>
        Unpurchased(BalancingManager.Get<HorseStandardStallPurchaseCostTable>().GetStallCosts(currency), Stalls.PurchasedStandardStallIDs);

    static List<HorseStallPurchaseCost> Unpurchased(IEnumerable<HorseStallPurchaseCost> rows, RecordList<int> bought) =>
        [.. rows.Where(row => !bought.Contains(row.ID))];
}
