using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Gives rewards to the player and reports what was received. Also stores the bonus for a video until it is given or declined.
/// </summary>
sealed class RewardManager : SimpleSingleton<RewardManager>, ISingletonInitialiser
{
    RewardItemList? m_iviBonusReward;
    PlayerHorseModel? m_iviBonusHorseSource;
    string m_iviBonusQem = "";
    bool m_iviBonusRewardGiven;

    public GameMode IVIBonusGameModeSource { get; private set; }

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise RewardManager finished");
        return Task.FromResult(true);
    }

    public RewardDef? GetRewardDef(string rewardID) => BalancingManager.Get<RewardTable>().Get(rewardID);

    /// <summary>The closet XP for owning the item for the first time; 0 when it isn't a cosmetic.</summary>
    public static int GetClosetXPEarnedForItem(string itemID)
    {
        var rarity = BalancingManager.Get<HorseCosmeticDefTable>().GetCosmeticDefForItem(itemID)?.Rarity
            ?? BalancingManager.Get<AvatarCosmeticDefTable>().GetCosmeticDefForItem(itemID)?.Rarity
            ?? Rarity.Undefined;
        return rarity == Rarity.Undefined ? 0 : BalancingManager.Get<ClosetXPRewardTable>().GetXPRewardForRarity(rarity);
    }

    /// <summary>Returns what the player received; null when the reward doesn't exist.</summary>
    public RewardItemList? GiveReward(string rewardID, PlayerHorseModel? horseSource = null, GameMode gameModeSource = GameMode.None,
        bool suppressFrameUpdates = false, bool showRewardsPopup = false,
        RewardItem.RewardCategory rewardCategory = RewardItem.RewardCategory.Normal, bool restoringIAP = false, float rewardMultiplier = 1,
        string qem = "")
    {
        if (GetRewardDef(rewardID) is { } reward)
            return GiveReward(reward, horseSource, gameModeSource, suppressFrameUpdates, showRewardsPopup, rewardCategory, restoringIAP,
                rewardMultiplier, qem);
        Log.Error(LogID.REWARD_MANAGER, "Attempting to GiveReward that doesn't exist: {0}", rewardID);
        return null;
    }

    /// <param name="horseSource">The horse that earned it and gets the bond XP.</param>
    /// <param name="suppressFrameUpdates">Freezes the counters of the menu frame until the popup animates the amounts.</param>
    /// <param name="restoringIAP">Gives back only permanent items that were bought before, not consumables.</param>
    /// <param name="rewardMultiplier">Applies to coins, items and XP.</param>
    /// <param name="qem">The reason for analytics; the reward's ID when empty.</param>
    public RewardItemList GiveReward(RewardDef reward, PlayerHorseModel? horseSource = null, GameMode gameModeSource = GameMode.None,
        bool suppressFrameUpdates = false, bool showRewardsPopup = false,
        RewardItem.RewardCategory rewardCategory = RewardItem.RewardCategory.Normal, bool restoringIAP = false, float rewardMultiplier = 1,
        string qem = "")
    {
        Log.Info(LogID.REWARD_MANAGER, "Giving Reward: {0}", reward.RewardID);
        var reason = Reason(qem.Length > 0 ? qem : reward.RewardID, horseSource);
        var given = new RewardItemList();
        if (showRewardsPopup || suppressFrameUpdates) HoldCounters();
        foreach (var (itemID, amount) in reward.Items)
        {
            if (amount < 1) continue;
            int scaled = RewardItemList.Scaled(amount, rewardMultiplier);
            int arrived = GiveItem(itemID, scaled, reason, out bool isFirst);
            // When purchases are restored, all items are listed, even those that the player still has.
            if (restoringIAP) given.AddReward(new(itemID, scaled, rewardCategory), true);
            else if (arrived > 0) given.AddReward(new(itemID, arrived, rewardCategory), isFirst);
        }
        if (!restoringIAP) GiveAllButItems(reward, horseSource, gameModeSource, rewardCategory, rewardMultiplier, reason, given);
        if (showRewardsPopup) GenericRewardsPopup.Launch(given, skipLevelUp: false);
        if (!restoringIAP) GameSaveManager.Instance.Save();
        return given;
    }

    /// <summary>Returns and shows only what the player received.</summary>
    public RewardItemList GiveRewardItemList(RewardItemList rewardList, PlayerHorseModel? horseSource = null,
        GameMode gameModeSource = GameMode.None, bool suppressFrameUpdates = false, bool showRewardsPopup = false, string qem = "")
    {
        if (suppressFrameUpdates || showRewardsPopup) HoldCounters();
        var given = new RewardItemList();
        foreach (var reward in rewardList.Rewards) Give(reward, horseSource, gameModeSource, qem, given);
        if (showRewardsPopup) GenericRewardsPopup.Launch(given, skipLevelUp: false);
        GameSaveManager.Instance.Save();
        return given;
    }

    /// <summary>
    /// Random horses, stalls, memberships and cosmetics without an item aren't handled here; the code that sells them gives them.
    /// </summary>
    public void GiveRewardItem(
        RewardItem reward,
        PlayerHorseModel? horseSource = null,
        GameMode gameModeSource = GameMode.None,
        string qem = "") =>
        Give(reward, horseSource, gameModeSource, qem, new());

    /// <summary>Returns how many were added within the item's limit.</summary>
    public static int GiveItem(string itemID, int amount, HxAnalytics.QemInfo reason, out bool isFirst)
    {
        int before = Inventory.Instance.GetItemCount(itemID);
        isFirst = before < 1;
        Inventory.Instance.IncrementItem(itemID, amount, reason, HxQemTracking.GetItemQemString(itemID));
        return Inventory.Instance.GetItemCount(itemID) - before;
    }

    /// <summary>Stores a bonus for a video: a share of the coins and tokens that a race or style show has earned.</summary>
    public void SetDonationMatchIVIBonusReward(
        RewardItemList raceRewards,
        PlayerHorseModel? horseSource,
        GameMode gameModeSource,
        string qem)
    {
        var settings = BalancingSettings.Instance.IVISettings;
        var bonus = new RewardItemList();
        var won = raceRewards.Rewards.Where(reward => reward.CurrencyType == CurrencyType.Soft);
        int coins = Share(won, settings.DonationMatchSCMultiplier);
        if (coins > 0) bonus.AddReward(new(CurrencyType.Soft, coins, RewardItem.RewardCategory.IVIBonus), true);
        foreach (var tokens in raceRewards.Rewards.Where(IsToken).GroupBy(reward => reward.ItemID))
        {
            int share = Share(tokens, settings.DonationMatchTokenMultiplier);
            if (share > 0) bonus.AddReward(new(tokens.Key, share, RewardItem.RewardCategory.IVIBonus), true);
        }
        // Without a bonus, no video is offered.
        if (bonus.Rewards.Count > 0) SetIVIBonusReward(bonus, horseSource, gameModeSource, qem);
    }

    /// <summary>Does nothing before the tutorial is completed.</summary>
    public void SetIVIBonusReward(RewardItemList reward, PlayerHorseModel? horseSource, GameMode gameModeSource, string qem)
    {
        if (!HxTutorialManager.Instance.IsFTUEComplete()) return;
        (m_iviBonusReward, m_iviBonusHorseSource, IVIBonusGameModeSource, m_iviBonusQem) = (reward, horseSource, gameModeSource, qem);
        m_iviBonusRewardGiven = false;
    }

    public bool HasPendingIVIBonusReward() => m_iviBonusReward != null && !m_iviBonusRewardGiven;

    /// <summary>Gives the bonus only once.</summary>
    public void GiveIVIBonusReward()
    {
        if (m_iviBonusReward == null)
        {
            Log.Error(LogID.REWARD_MANAGER, "Unable to give IVI bonus reward, no reward found");
            return;
        }
        if (m_iviBonusRewardGiven)
        {
            Log.Error(LogID.REWARD_MANAGER, "Unable to give IVI bonus reward, reward already given");
            return;
        }
        GiveRewardItemList(m_iviBonusReward, m_iviBonusHorseSource, IVIBonusGameModeSource, suppressFrameUpdates: true, qem: m_iviBonusQem);
        m_iviBonusRewardGiven = true;
    }

    public bool HasUserReceivedIVIBonusReward(out RewardItemList? iviBonusRewardList)
    {
        iviBonusRewardList = m_iviBonusRewardGiven ? m_iviBonusReward : null;
        return iviBonusRewardList != null;
    }

    public void ClearIVIBonusReward()
    {
        (m_iviBonusReward, m_iviBonusHorseSource, IVIBonusGameModeSource, m_iviBonusQem) = (null, null, GameMode.None, "");
        m_iviBonusRewardGiven = false;
    }

    static int Share(IEnumerable<RewardItem> rewards, float multiplier) =>
        (int)Math.Min(multiplier * rewards.Sum(reward => (double)reward.Amount), int.MaxValue);

    static bool IsToken(RewardItem reward) => reward.ItemID.Length > 0
        && BalancingManager.Get<ItemTable>().Get(reward.ItemID)?.Tag == TagManager.TAG_GAME_MODE_INGREDIENT;

    static void GiveAllButItems(RewardDef reward, PlayerHorseModel? horseSource, GameMode gameModeSource,
        RewardItem.RewardCategory rewardCategory, float rewardMultiplier, HxAnalytics.QemInfo reason, RewardItemList given)
    {
        foreach (var (currency, amount) in reward.Currencies)
        {
            if (amount < 1) continue;
            int scaled = RewardItemList.Scaled(currency, amount, rewardMultiplier);
            Inventory.Instance.IncrementCurrency(currency, scaled, reason, horseSource, gameModeSource);
            given.AddReward(new(currency, scaled, rewardCategory), true);
        }
        if (reward.PlayerXP > 0)
        {
            int scaled = RewardItemList.Scaled(reward.PlayerXP, rewardMultiplier);
            PlayerXPManager.Instance.IncrementXP(scaled, reason);
            given.AddReward(RewardItem.PlayerXPReward(scaled, rewardCategory), true);
        }
        if (reward.BondXP > 0 && horseSource != null && !BondingManager.ReachMaxXPForLevel(horseSource))
        {
            int scaled = RewardItemList.Scaled(reward.BondXP, rewardMultiplier);
            BondingManager.Instance.GrantBondExp(horseSource, scaled, gameModeSource.ToString(), showToast: true, qemBalanceOffset: 0);
            given.AddReward(new(RewardItem.XPType.Bond, scaled, rewardCategory), true);
        }
        if (reward.RefillScoutEnergy) Refill(EnergyType.Scout, reason, given);
        if (reward.RefillGameModeEnergy) Refill(EnergyType.GameMode, reason, given);
        foreach (var (energy, amount) in reward.Energies)
        {
            if (amount < 1) continue;
            EnergyManager.Instance.IncrementEnergy(energy, amount, reason, horseSource, allowOverflow: true);
            given.AddReward(new(energy, amount), true);
        }
    }

    static void Refill(EnergyType energy, HxAnalytics.QemInfo reason, RewardItemList given)
    {
        EnergyManager.Instance.RefillEnergy(energy, reason, freeRefill: true);
        given.AddReward(RewardItem.RefillEnergyReward(energy), true);
    }

    static void Give(RewardItem reward, PlayerHorseModel? horseSource, GameMode gameModeSource, string qem, RewardItemList given)
    {
        var reason = Reason(qem, horseSource);
        int amount = reward.Amount;
        if (reward.ItemID.Length > 0)
        {
            int arrived = GiveItem(reward.ItemID, amount, reason, out bool isFirst);
            if (arrived > 0) given.AddReward(new(reward.ItemID, arrived, reward.Category), isFirst);
            return;
        }
        if (reward.XpType == RewardItem.XPType.Closet)
        {
            // The remaining closet XP is added by the inventory together with the items.
            amount -= reward.AmountPaidWithItems;
            if (amount < 1) return;
            ClosetXPManager.Instance.IncrementXP(amount, "", reason);
            given.AddReward(RewardItem.ClosetXPReward(amount, reward.Category), false);
            return;
        }
        if (amount > 0)
        {
            if (reward.CurrencyType != CurrencyType.None)
                Inventory.Instance.IncrementCurrency(reward.CurrencyType, amount, reason, horseSource, gameModeSource);
            if (reward.EnergyType != EnergyType.None)
                EnergyManager.Instance.IncrementEnergy(reward.EnergyType, amount, reason, horseSource, allowOverflow: true);
            if (reward.XpType == RewardItem.XPType.Impact) PlayerXPManager.Instance.IncrementXP(amount, reason);
            if (reward.XpType == RewardItem.XPType.Bond && horseSource != null)
                BondingManager.Instance.GrantBondExp(horseSource, amount, gameModeSource.ToString(), showToast: true, qemBalanceOffset: 0);
        }
        if (reward.IsHorse && !string.IsNullOrEmpty(reward.CustomHorseID))
            PlayerHorseManager.Instance.AddCustomHorse(reward.CustomHorseID, null);
        given.AddReward(reward, false);
    }

    static void HoldCounters()
    {
        MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(true);
        MenuFrameOverlay.Instance?.SuppressXPUpdates(true);
    }

    static HxAnalytics.QemInfo Reason(string qem, PlayerHorseModel? horse) =>
        horse == null ? qem : HxAnalytics.QemInfo.ForHorse(qem, horse.ID);
}
