using Quorvik.Core.Logging;

/// <summary>The price of an action: an amount of a currency, an energy or an item. It can also be marked as free.</summary>
readonly record struct ConfirmCost(
    int Amount = 0, CurrencyType Currency = CurrencyType.None, EnergyType Energy = EnergyType.None, string ItemID = "", bool IsFree = false)
{
    /// <summary>True if the player can afford it, or if there is no price.</summary>
    public bool CanPay =>
        Amount <= 0 || IsFree || (!string.IsNullOrEmpty(ItemID) ? Inventory.Instance.HasItemCount(ItemID, Amount)
            : Currency != CurrencyType.None ? Inventory.Instance.CanAfford(Currency, Amount)
            : EnergyManager.Instance.GetEnergyCount(Energy) >= Amount);

    bool HasPicture => Currency != CurrencyType.CommunityPoints;

    /// <summary>Formatted text, red if the player can't afford it; null if there is no price to show.</summary>
    public string? Text
    {
        get
        {
            if (IsFree) return Words.Of("core.free");
            if (Amount <= 0) return null;
            if (!string.IsNullOrEmpty(ItemID)) return Utils.GetItemCostString(ItemID, Amount);
            if (Currency != CurrencyType.None) return Utils.GetCurrencyCostString(Currency, Amount, HasPicture, showRealMoney: true);
            if (Energy != EnergyType.None) return Utils.GetEnergyCostString(Energy, Amount);
            Log.Error(LogID.UI, "Confirm cost amount of {0} given with no currency, energy or item provided", Amount);
            return null;
        }
    }
}
