using Quorvik.Core.Logging;
using Quorvik.Localisation;

/// <summary>
/// A reward or a possible reward: an amount of a currency, an item, a cosmetic, a horse and so on. The properties that are set tell which.
/// </summary>
sealed class RewardItem
{
    /// <summary>The reason for the reward. It determines the look of the card and the order.</summary>
    public enum RewardCategory { Normal, Bonus, VIP, Challenge, IVIBonus }
    public enum XPType { None, Impact, Closet, Bond }

    public RewardItem() { }

    public RewardItem(
        CurrencyType currency,
        int amount,
        RewardCategory rewardCategory = RewardCategory.Normal,
        Action? onClickAction = null) =>
        (CurrencyType, Amount, Category, OnClickAction) = (currency, amount, rewardCategory, onClickAction);

    public RewardItem(XPType xpType, int amount, RewardCategory rewardCategory = RewardCategory.Normal, Action? onClickAction = null) =>
        (XpType, Amount, Category, OnClickAction) = (xpType, amount, rewardCategory, onClickAction);

    public RewardItem(HorseCosmeticDef cosmeticDef) => (HorseCosmeticDef, Amount) = (cosmeticDef, 1);
    public RewardItem(AvatarCosmeticDef cosmeticDef) => (AvatarCosmeticDef, Amount) = (cosmeticDef, 1);
    public RewardItem(IHorseGachaElement gachaElement) => (HorseGachaElement, Amount) = (gachaElement, 1);

    public RewardItem(string itemID, int amount, RewardCategory rewardCategory = RewardCategory.Normal) =>
        (ItemID, Amount, Category) = (itemID, amount, rewardCategory);

    public RewardItem(EnergyType energyType, int amount) => (EnergyType, Amount) = (energyType, amount);
    public RewardItem(HorseStallsModel.HorseStallType horseStall) => HorseStall = horseStall;

    /// <summary>
    /// The part of the closet XP that belongs to items in the same reward. The inventory adds it when an item is first owned.
    /// </summary>
    public int AmountPaidWithItems { get; private set; }
    /// <summary>Called when the card is pressed.</summary>
    public Action? OnClickAction { get; init; }
    public RewardCategory Category { get; }
    /// <summary>A text key that tells what a bonus is for; empty for a general label.</summary>
    public string BonusKey { get; set; } = "";
    /// <summary>For energy, 0 means that it is refilled completely.</summary>
    public int Amount { get; private set; }
    public CurrencyType CurrencyType { get; }
    public XPType XpType { get; }
    public HorseCosmeticDef? HorseCosmeticDef { get; }
    public AvatarCosmeticDef? AvatarCosmeticDef { get; }
    public IHorseGachaElement? HorseGachaElement { get; }
    public string ItemID { get; } = "";
    public EnergyType EnergyType { get; }
    public HorseStallsModel.HorseStallType? HorseStall { get; }
    /// <summary>A predefined horse, identified by CustomHorseID.</summary>
    public bool IsHorse { get; set; }
    public string? CustomHorseID { get; set; }
    public bool IsSubscription { get; set; }
    /// <summary>Hides the lock that players who aren't members would see.</summary>
    public bool SuppressVIPLockedState { get; set; }

    public Rarity Rarity =>
        HorseCosmeticDef?.Rarity ?? AvatarCosmeticDef?.Rarity
        ?? (ItemID.Length > 0 ? BalancingManager.Get<ItemTable>().Get(ItemID)?.Rarity : null) ?? Rarity.Undefined;

    /// <summary>Text for sorting cosmetics: by slot, then by name.</summary>
    public string SortName
    {
        get
        {
            var tack = HorseCosmeticDef ?? HorseCosmeticManager.Instance.GetCosmeticDefForItem(ItemID);
            if (tack != null) return $"{tack.Slot} {tack.GetLocalisedDisplayName()}";
            var clothes = AvatarCosmeticDef ?? AvatarCosmeticManager.Instance.GetCosmeticDefForItem(ItemID);
            if (clothes != null) return $"{clothes.Slot} {clothes.GetLocalisedDisplayName()}";
            return ItemID.Length > 0 ? LocalisationManager.Instance.Translate($"item.name.{ItemID}") : "";
        }
    }

    public static RewardItem PlayerXPReward(int amount, RewardCategory rewardCategory) => new(XPType.Impact, amount, rewardCategory);
    public static RewardItem ClosetXPReward(int amount, RewardCategory rewardCategory) => new(XPType.Closet, amount, rewardCategory);
    public static RewardItem ClosetXPOfItem(int amount) => new(XPType.Closet, amount) { AmountPaidWithItems = amount };
    public static RewardItem RefillEnergyReward(EnergyType energyType) => new(energyType, 0);

    /// <summary>Returns null and logs an error when the object isn't a cosmetic.</summary>
    public static RewardItem? CosmeticReward(object? cosmeticDef)
    {
        if (cosmeticDef is HorseCosmeticDef tack) return new(tack);
        if (cosmeticDef is AvatarCosmeticDef clothes) return new(clothes);
        Log.Error(LogID.REWARD_MANAGER, "Invalid object type passed in RewardItem.CosmeticReward: {0}", cosmeticDef?.GetType().Name);
        return null;
    }

    public void IncrementAmount(int increment) => Amount = (int)Math.Min((long)Amount + increment, int.MaxValue);

    /// <summary>Adds another entry for the same reward.</summary>
    public void Merge(RewardItem same)
    {
        IncrementAmount(same.Amount);
        AmountPaidWithItems += same.AmountPaidWithItems;
    }

    /// <summary>Whether both are the same kind of reward with the same category, so that they can be merged.</summary>
    public bool IsSameReward(RewardItem other)
    {
        if (Category != other.Category) return false;
        if (CurrencyType != CurrencyType.None) return CurrencyType == other.CurrencyType;
        if (HorseCosmeticDef is { } tack) return tack.CosmeticID == other.HorseCosmeticDef?.CosmeticID;
        if (AvatarCosmeticDef is { } clothes) return clothes.CosmeticID == other.AvatarCosmeticDef?.CosmeticID;
        if (HorseGachaElement is { } element) return element.ElementID == other.HorseGachaElement?.ElementID;
        if (XpType != XPType.None) return XpType == other.XpType;
        if (EnergyType != EnergyType.None) return EnergyType == other.EnergyType;
        if (HorseStall is { } stall) return stall == other.HorseStall;
        if (IsHorse) return other.IsHorse && CustomHorseID == other.CustomHorseID;
        return ItemID == other.ItemID;
    }
}
