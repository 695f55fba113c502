/// <summary>
/// Trying things on: each change is a new step that can be taken back. What isn't the player's collects in a cart. The rider or the
/// horse only changes when the selections are applied.
/// </summary>
abstract class ACosmeticEquipSession
{
    /// <summary>Once for all that was bought together.</summary>
    public static event Action? OnCosmeticsPurchased;
    /// <summary>For each piece that was bought.</summary>
    public static event Action? OnCosmeticPurchased;

    /// <summary>The step that is worn now.</summary>
    public int CurrentHistoryIndex { get; protected set; } = -1;
    /// <summary>What the cart costs.</summary>
    public abstract IReadOnlyDictionary<CurrencyType, int> CurrencyCostsToPurchase { get; }
    public abstract IReadOnlyDictionary<string, int> ItemCostsToPurchase { get; }
    /// <summary>What lies in the cart.</summary>
    public abstract IReadOnlyList<ICosmeticDef> UnownedCosmetics { get; }

    public abstract int GetEquipHistoryCount();
    public abstract int GetEquippedUnownedItemsCount();
    public abstract void Undo();
    /// <summary>Back to what was worn at first; nothing is forgotten.</summary>
    public abstract void UndoAll();
    public abstract void Redo();
    public abstract void EquipDefaults();
    /// <summary>Goes back, place by place, to the last piece that may be worn.</summary>
    public abstract void RemoveUnavailableCosmetics();
    /// <summary>Puts it all on for good; what isn't the player's is refused.</summary>
    public abstract void ApplyCurrentSelections();
    /// <summary>Applies and goes on, or asks first when something in the cart has a price.</summary>
    public abstract void AttemptToApplySelectionsBeforeNavigating(Action? onContinue, CosmeticsCartUnpurchasedItemsUI.Mode popupMode);
    public abstract void ClearCartAndApply();
    public abstract void RemoveCosmeticFromCart(string cosmeticID);
    public abstract void RefreshPurchaseCosts();
    /// <summary>Buys the cart and puts it on; tells what was really bought.</summary>
    public abstract RewardItemList ConfirmPurchaseMissingItems();

    protected static void RaiseCosmeticsPurchased() => OnCosmeticsPurchased?.Invoke();
    protected static void RaiseCosmeticPurchased() => OnCosmeticPurchased?.Invoke();

    [AtStart]
    static void Reset() => OnCosmeticsPurchased = OnCosmeticPurchased = null;
}
