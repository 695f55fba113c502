using Quorvik.Core.Logging;

/// <summary>
/// Paying. Whoever sells something asks here: amber is only taken after a yes, and who can't pay is shown where to get more.
/// </summary>
static partial class Utils
{
    public static InventoryCostList? GetCostForItem(string itemID) =>
        BalancingManager.Get<ItemTable>().Get(itemID) is { } item ? GetCostForItem(item) : null;
    public static InventoryCostList? GetCostForItem(Item item) =>
        item.CostListID.Length > 0 ? BalancingManager.Get<InventoryCostListTable>().Get(item.CostListID) : null;

    /// <summary>Says so when it is not enough.</summary>
    public static bool CheckEnoughCurrency(CurrencyType currency, int amountRequired, bool spendIfEnough, HxAnalytics.QemInfo qemInfo)
    {
        if (!HasInventory()) return false;
        if (!Inventory.Instance.CanAfford(currency, amountRequired))
        {
            NotEnoughCurrencyPopup.Launch(currency, amountRequired);
            return false;
        }
        if (spendIfEnough)
        {
            if (currency == CurrencyType.Premium) Log.Error(LogID.UI, "Should be calling TrySpendPCWithPopups when spending PC");
            Inventory.Instance.IncrementCurrency(currency, -amountRequired, qemInfo);
        }
        return true;
    }

    public static bool CheckEnoughCurrencyWithErrorPopup(CurrencyType currency, int amountRequired) =>
        CheckEnoughCurrency(currency, amountRequired, spendIfEnough: false, "");

    public static bool TrySpendCurrencyWithErrorPopup(CurrencyType currency, int amountRequired, HxAnalytics.QemInfo qemInfo) =>
        CheckEnoughCurrency(currency, amountRequired, spendIfEnough: true, qemInfo);

    /// <summary>Asks first; what follows is only done when the amber is paid.</summary>
    /// <param name="canSpend">Asked once more after the yes: time has passed since the question.</param>
    public static void TrySpendPCWithPopups(
        int amount,
        Action? onSpend,
        HxAnalytics.QemInfo qemInfo,
        string? translatedStringOverride = null,
        Func<bool>? canSpend = null)
    {
        if (!CheckEnoughCurrencyWithErrorPopup(CurrencyType.Premium, amount)) return;
        ConfirmationPopup.LaunchConfirmSpendPCPopup(Spend, amount, translatedStringOverride ?? "");

        void Spend()
        {
            // The amber may have gone elsewhere.
            if (canSpend?.Invoke() == false || !CheckEnoughCurrencyWithErrorPopup(CurrencyType.Premium, amount)) return;
            Inventory.Instance.IncrementCurrency(CurrencyType.Premium, -amount, qemInfo);
            onSpend?.Invoke();
        }
    }

    public static bool CheckEnoughCostItems(string itemID, int amountRequired, bool spendIfEnough, HxAnalytics.QemInfo qemInfo)
    {
        if (!HasInventory()) return false;
        if (!Inventory.Instance.HasItemCount(itemID, amountRequired))
        {
            NotEnoughItemsPopup.Launch(itemID, amountRequired);
            return false;
        }
        if (spendIfEnough) Inventory.Instance.IncrementItem(itemID, -amountRequired, qemInfo, HxQemTracking.GetItemQemString(itemID));
        return true;
    }

    public static bool TrySpendItemsWithErrorPopup(string itemID, int amountRequired, HxAnalytics.QemInfo qemInfo) =>
        CheckEnoughCostItems(itemID, amountRequired, spendIfEnough: true, qemInfo);

    /// <summary>True when it is paid already; a price in amber is only paid when the player has said yes.</summary>
    public static bool TrySpendCostListWithErrorPopup(string costListID, Action? onSuccess, HxAnalytics.QemInfo qemInfo) =>
        TrySpendCostList(costListID, static () => true, onSuccess, qemInfo);

    /// <summary>True when the player has it already, as above.</summary>
    public static bool TryBuyItemWithErrorPopup(string itemID) =>
        BalancingManager.Get<ItemTable>().Get(itemID) is { } item && TryBuyItemWithErrorPopup(item);

    public static bool TryBuyItemWithErrorPopup(Item item)
    {
        if (item.CostListID.Length == 0)
        {
            Log.Error(LogID.INVENTORY, "Attempting to buy item that doesn't have a cost. This is not allowed. {0}", item.ItemID);
            return false;
        }
        if (GetCostForItem(item) == null) return false;
        string qemString = HxQemTracking.GetItemQemString(item);
        return TrySpendCostList(item.CostListID, () => HasRoomFor(item),
            () => Inventory.Instance.IncrementItem(item.ItemID, 1, HxAnalytics.QemInfo.ForPurchaseItem(qemString)), qemString);
    }

    /// <param name="canSpend">Asked before the question and again before it is paid: time passes between the two.</param>
    static bool TrySpendCostList(string costListID, Func<bool> canSpend, Action? onSuccess, HxAnalytics.QemInfo qemInfo)
    {
        if (string.IsNullOrEmpty(costListID))
        {
            Log.Error(LogID.HX_CORE, "Attempting to purchase something without a cost list");
            return false;
        }
        if (BalancingManager.Get<InventoryCostListTable>().Get(costListID)?.GetTotalCosts() is not { } costs) return false;
        if (!canSpend() || !costs.TrueForAll(CheckEnough)) return false;
        int amber = costs.Find(cost => cost.Currency == CurrencyType.Premium)?.Amount ?? 0;
        if (amber < 1) return Pay();
        ConfirmationPopup.LaunchConfirmSpendPCPopup(() => Pay(), amber);
        return false;

        bool Pay()
        {
            if (!canSpend() || !costs.TrueForAll(CheckEnough) || !Inventory.Instance.SubtractCostList(costListID, qemInfo)) return false;
            onSuccess?.Invoke();
            return true;
        }
    }

    /// <summary>One popup at most: a price is looked at part by part, up to the first that is short.</summary>
    static bool CheckEnough(InventoryCost cost) => cost.Currency == CurrencyType.None
        ? CheckEnoughCostItems(cost.ItemID, cost.Amount, spendIfEnough: false, "")
        : CheckEnoughCurrency(cost.Currency, cost.Amount, spendIfEnough: false, "");

    /// <summary>Says so when it is false: nothing is paid for, or picked, that the player couldn't keep.</summary>
    public static bool HasRoomFor(Item item)
    {
        if (!HasInventory()) return false;
        if (!Inventory.Instance.IsFull(item)) return true;
        UiSounds.Play(UiSounds.PopupNegative);
        ToastsOverlay.Instance.Show(new("bag", Words.Of("purse.full")));
        return false;
    }

    static bool HasInventory()
    {
        if (Inventory.Exists) return true;
        Log.Error(LogID.INVENTORY, "Attempting to check can afford with no Inventory instance");
        return false;
    }
}
