using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Lets horse and player grow close. All that they do together fills the horse's heart; once it is full, a gift lifts the bond, and the
/// horse gives something back. Nothing is saved here: whoever gives XP saves.
/// </summary>
sealed partial class BondingManager : SceneSingleton<BondingManager>, ISingletonInitialiser<BalancingManager>
{
    /// <summary>A level of the bond with a horse.</summary>
    public readonly record struct SelectedHorseBondLevelData(PlayerHorseModel HorseModel, BondLevelDef BondLevelDef);

    /// <summary>Where the XP of a stay with the stable hand comes from.</summary>
    public const string BXP_STABLE_HAND = "StableHand";
    /// <summary>Chosen to take a border off.</summary>
    public const string NO_BORDER_ID = "bb_none";
    const string BondExp = "BondExp";

    /// <summary>The heart is full; given the level that a gift would bring.</summary>
    public event Action<PlayerHorseModel, int>? HorseLevelUpReady;
    /// <summary>The heart is half full, or wherever else the settings want it noticed. Given its XP.</summary>
    public event Action<PlayerHorseModel, int>? HorseBondXpMilestoneReached;

    public BondingVisualDatabase VisualDatabase { get; } = new();
    public int MaxBondLevel => Levels.GetMaxLevel();

    static BondLevelDefTable Levels => BalancingManager.Get<BondLevelDefTable>();

    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);

    public int GetXPAmountFromSource(BondingActivity activity) =>
        BalancingManager.Get<BondXPSourcesTable>().TryGetXPForBondingActivity(activity);

    /// <summary>In seconds.</summary>
    public int GetBondActivityCoolDown(BondingActivity activity) =>
        BalancingManager.Get<BondXPSourcesTable>().TryGetCooldownForBondingActivity(activity);

    /// <summary>From the level before; 0 for a level that there is not.</summary>
    public int GetXPRequiredForLevel(int bondLevel) => Levels.GetLevelDef(bondLevel)?.XPRequired ?? 0;

    public int GetCumulativeXPForLevel(int level)
    {
        int sum = 0;
        foreach (var row in Levels.Rows)
        {
            sum += row.XPRequired;
            if (row.Level >= level) break;
        }
        return sum;
    }

    /// <summary>0 to 1; 0 at the highest level.</summary>
    public float GetProgressToNextLevel(int currentLevel, int currentXp) =>
        Levels.GetLevelDef(currentLevel + 1) is { XPRequired: > 0 } next ? (float)currentXp / next.XPRequired : 0;

    /// <summary>Also when there is no horse.</summary>
    public static bool IsMaxBondLevel(PlayerHorseModel? horse) => horse == null || horse.BondLevel >= Levels.GetMaxLevel();

    /// <summary>Also when there is no horse.</summary>
    public static bool ReachMaxXPForLevel(PlayerHorseModel? horse) =>
        horse == null || Levels.GetLevelDef(horse.BondLevel + 1) is not { } next || horse.XPTowardsNextBondLevel >= next.XPRequired;

    /// <summary>Only a gift is missing.</summary>
    public static bool CanLevelUp(PlayerHorseModel? horse) => !IsMaxBondLevel(horse) && ReachMaxXPForLevel(horse);

    /// <summary>Close enough to be cared for in a special way.</summary>
    public bool HasCareInteractionsUnlocked(PlayerHorseModel? horse) =>
        horse != null && horse.BondLevel >= Levels.GetCareInteractionUnlockedLevel();

    /// <summary>Returns how much there was room for: a full heart takes no more until the bond has risen.</summary>
    /// <param name="source">What statistics call it; empty for XP that are told elsewhere.</param>
    /// <param name="qemBalanceOffset">XP in the balance that statistics don't know of yet.</param>
    public int GrantBondExp(PlayerHorseModel horse, int bondExp, string source, bool showToast, int qemBalanceOffset)
    {
        if (bondExp < 0 || IsMaxBondLevel(horse) || ReachMaxXPForLevel(horse)) return 0;
        int before = horse.XPTowardsNextBondLevel, required = GetXPRequiredForLevel(horse.BondLevel + 1);
        int granted = Math.Min(bondExp, required - before);
        horse.XPTowardsNextBondLevel = before + granted;
        if (showToast) TellGrowth(horse, before);
        if (!string.IsNullOrEmpty(source))
            HxAnalytics.VirtualCurrency(BondExp, HxAnalytics.QemInfo.ForHorse(source, horse.ID), granted,
                horse.XPTowardsNextBondLevel - qemBalanceOffset);
        return granted;
    }

    /// <summary>Tells the player when the heart is full, or at a milestone.</summary>
    /// <param name="before">The points towards the next level before they grew.</param>
    public void TellGrowth(PlayerHorseModel horse, int before)
    {
        int now = horse.XPTowardsNextBondLevel, required = GetXPRequiredForLevel(horse.BondLevel + 1);
        if (now == before) return;
        if (now >= required) NotifyBondLevelUpReady(horse, horse.BondLevel);
        else if (PassesMilestone(before, now, required)) NotifyHorseBondXpMilestoneReached(horse, now);
    }

    public void NotifyBondLevelUpReady(PlayerHorseModel horse, int bondLevel)
    {
        ToastsOverlay.Instance.ShowHorseBondingToast(horse);
        HorseLevelUpReady?.Invoke(horse, bondLevel + 1);
    }

    public void NotifyHorseBondXpMilestoneReached(PlayerHorseModel horse, int currentXp)
    {
        ToastsOverlay.Instance.ShowHorseBondingToast(horse);
        HorseBondXpMilestoneReached?.Invoke(horse, currentXp);
    }

    /// <summary>Gives the horse her gift. False, with nothing changed, while her heart isn't full or the player hasn't got it.</summary>
    public bool TryLevelUpBond(PlayerHorseModel horse)
    {
        if (!CanLevelUp(horse)) return false;
        int level = horse.BondLevel + 1;
        if (!Utils.TrySpendItemsWithErrorPopup(horse.BondLevelUpCostItemID ?? "", horse.BondLevelUpCostAmount, Reason(horse, level)))
            return false;
        horse.XPTowardsNextBondLevel = 0;
        horse.BondLevel = level;
        horse.BondLevelUpXPBadgeDismissed = horse.BondLevelUpReadyBadgeDismissed = false;
        HxAnalytics.Progress.LevelUp.Bond(horse.ID, level);
        PlayerHorseManager.Instance.TellLeveledUp(horse, level - 1, level);
        GrantLevelUpRewards(horse, level);
        ChooseNewLevelUpCost(horse);
        GameSaveManager.Instance.Save();
        return true;
    }

    /// <summary>Draws the gift that lifts the bond to its next level; none where there is no further one.</summary>
    public static void ChooseNewLevelUpCost(PlayerHorseModel horse)
    {
        var cost = BalancingManager.Get<HorseBondLevelUpCostTable>().Draw(horse.BondLevel + 1);
        (horse.BondLevelUpCostItemID, horse.BondLevelUpCostAmount) = (cost?.ItemID ?? "", cost?.Amount ?? 0);
    }

    /// <summary>A sticker for the player; manes, tails and trails for this horse alone. Labels and care come with the level itself.</summary>
    public static void GrantLevelUpRewards(PlayerHorseModel horse, int bondLevel)
    {
        if (Levels.GetLevelDef(bondLevel) is not { } rewards) return;
        if (rewards.Grants(BondRewardType.Stickers)) GrantSticker(horse, bondLevel);
        foreach (var cosmetic in BalancingManager.Get<HorseCosmeticDefTable>().Rows)
        {
            if (cosmetic.UnlockSource != UnlockSource.Bonding || cosmetic.BondUnlockLevel != bondLevel) continue;
            if (RewardOf(cosmetic.Slot) is not { } type || !rewards.Grants(type)) continue;
            horse.AddNewUnlockedCosmetic(cosmetic.CosmeticID);
            CollectionManager.Instance.Acquire(cosmetic.CosmeticID, null);
        }
    }

    static void GrantSticker(PlayerHorseModel horse, int bondLevel)
    {
        if (StickerManager.Instance.PullStickerGatcha(horse) is { } sticker
            && BalancingManager.Get<ItemTable>().TryGet(sticker.ItemID, out var item))
        {
            Inventory.Instance.IncrementItem(item.ItemID, 1, Reason(horse, bondLevel), HxQemTracking.GetItemQemString(item.ItemID));
            StickerManager.Instance.SetRecentlyGrantedSticker(sticker);
        }
        else Log.Error(LogID.HORSE_BOND, "No sticker def was found to give to the player. Horse: {0}, Bond Level: {1}",
            horse.HorseName, horse.BondLevel);
    }

    static BondRewardType? RewardOf(HorseCosmeticSlot slot) => slot switch
    {
        HorseCosmeticSlot.Mane => BondRewardType.Manes,
        HorseCosmeticSlot.Tail => BondRewardType.Tails,
        HorseCosmeticSlot.TrailEffect => BondRewardType.TrailEffects,
        _ => null,
    };

    static HxAnalytics.QemInfo Reason(PlayerHorseModel horse, int level) => HxAnalytics.QemInfo.ForHorse($"BondLevel~{level}", horse.ID);

    static bool PassesMilestone(int before, int now, int required)
    {
        foreach (float share in BalancingSettings.Instance.BondingSettings.XPMilestoneToastThresholds)
            if (before < share * required && share * required <= now) return true;
        return false;
    }
}
