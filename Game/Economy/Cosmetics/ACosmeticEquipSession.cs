/// <summary>
/// Lets the player try on cosmetics, with undo and redo. Cosmetics that the player doesn't own are collected in a cart. The rider or horse
/// only changes when the selection is applied.
/// </summary>
abstract class ACosmeticEquipSession
{
    static readonly Listeners<Action> s_purchased = new(), s_onePurchased = new();

    /// <summary>Raised once for each purchase, whatever the number of cosmetics.</summary>
    public static event Action? OnCosmeticsPurchased { add => s_purchased.Add(value); remove => s_purchased.Remove(value); }
    /// <summary>Raised for each purchased cosmetic.</summary>
    public static event Action? OnCosmeticPurchased { add => s_onePurchased.Add(value); remove => s_onePurchased.Remove(value); }

    /// <summary>The index of the current step in the history.</summary>
    public int CurrentHistoryIndex { get; protected set; } = -1;
    /// <summary>The price of the cart.</summary>
    public abstract IReadOnlyDictionary<CurrencyType, int> CurrencyCostsToPurchase { get; }
    public abstract IReadOnlyDictionary<string, int> ItemCostsToPurchase { get; }
    /// <summary>The cosmetics in the cart.</summary>
    public abstract IReadOnlyList<ICosmeticDef> UnownedCosmetics { get; }
    /// <summary>Selected cosmetics that the player can only try on, because they can't be bought, or not yet.</summary>
    public abstract IEnumerable<ICosmeticDef> LockedCosmetics { get; }

    public abstract int GetEquipHistoryCount();
    public abstract int GetEquippedUnownedItemsCount();
    public abstract void Undo();
    /// <summary>Returns to the first step; the later ones stay in the history.</summary>
    public abstract void UndoAll();
    public abstract void Redo();
    public abstract void EquipDefaults();
    /// <summary>Replaces cosmetics that the player may not wear with the last valid one in their slot.</summary>
    public abstract void RemoveUnavailableCosmetics();
    /// <summary>Applies the selection to the rider or horse. Cosmetics that the player doesn't own are refused.</summary>
    public abstract void ApplyCurrentSelections();
    /// <summary>Applies the selection and continues. If the cart contains something with a price, the player is asked first.</summary>
    public abstract void AttemptToApplySelectionsBeforeNavigating(Action? onContinue, CosmeticsCartUnpurchasedItemsUI.Mode popupMode);
    public abstract void ClearCartAndApply();
    public abstract void RemoveCosmeticFromCart(string cosmeticID);
    public abstract void RefreshPurchaseCosts();
    /// <summary>Buys the cart and applies the selection. Returns what was actually bought.</summary>
    public abstract RewardItemList ConfirmPurchaseMissingItems();

    protected static void RaiseCosmeticsPurchased() => s_purchased.All?.Invoke();
    protected static void RaiseCosmeticPurchased() => s_onePurchased.All?.Invoke();
}
