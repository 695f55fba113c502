using static DressUpCompManager;
using static DressUpCompsModel;

/// <summary>The rewards of style shows: what a score earns, and how the rewards of an entry are given.</summary>
static class DressUpRewards
{
    static DressUpCompSettings Settings => BalancingSettings.Instance.DressUpComps;

    /// <summary>Computed from the row of the reward table, which contains the reward for all ten stars.</summary>
    public static CompRewards ForStars(DressUpCompDef compDef, bool subscriberEvent, int starIncrements)
    {
        var rewards = new CompRewards();
        if (RewardManager.Instance.GetRewardDef(compDef.MaxRewardID) is not { } row) return rewards;
        float share = (float)starIncrements / MAX_STAR_INCREMENT_COUNT;
        float multiplier = subscriberEvent ? Settings.SubscriberEventRewardMultiplier : 1;
        int Part(int amount) => (int)MathF.Floor(multiplier * (share * amount));
        foreach (var (currency, amount) in row.Currencies)
            if (currency == CurrencyType.Soft) rewards.SC = Math.Max(1, Part(amount));
            else if (currency == CurrencyType.Premium) rewards.PC = Part(amount);
            else if (currency == CurrencyType.Scout) rewards.ScoutTokens = Part(amount);
        if (row.PlayerXP > 0) rewards.XP = Math.Max(1, Part(row.PlayerXP));
        if (row.BondXP > 0) rewards.BondXP = Math.Max(1, (int)MathF.Floor(share * row.BondXP));
        foreach (var (itemID, amount) in row.Items)
            if (amount >= 1) rewards.Items[itemID] = Math.Max(1, Part(amount));
        return rewards;
    }

    /// <summary>The rewards for five stars, for display only.</summary>
    public static RewardItemList ForTarget(DressUpCompDef compDef, bool isSubscriberEvent)
    {
        var rewards = ForStars(compDef, isSubscriberEvent, TARGET_STAR_INCREMENT_COUNT);
        var category = isSubscriberEvent ? RewardItem.RewardCategory.VIP : RewardItem.RewardCategory.Normal;
        var list = new RewardItemList();
        list.AddReward(new(CurrencyType.Soft, rewards.SC, category), true);
        list.AddReward(RewardItem.PlayerXPReward(rewards.XP, category), true);
        if (rewards.PC > 0) list.AddReward(new(CurrencyType.Premium, rewards.PC, category), true);
        if (rewards.ScoutTokens > 0) list.AddReward(new(CurrencyType.Scout, rewards.ScoutTokens, category), true);
        if (rewards.BondXP > 0 && compDef.CompType != DressUpCompType.AvatarOnly)
            list.AddReward(new(RewardItem.XPType.Bond, rewards.BondXP, category), true);
        foreach (var (itemID, amount) in rewards.Items) list.AddReward(new(itemID, amount, category), true);
        if (!isSubscriberEvent) return list;
        if (MemberBonus() is { } bonus) list.AddRewards(new(bonus, 1, category, excludeAlreadyOwnedItems: false), true);
        foreach (var reward in list.Rewards) reward.SuppressVIPLockedState = true;
        return list;
    }

    /// <summary>The additional reward of members' competitions; null for none.</summary>
    public static RewardDef? MemberBonus() => Settings.SubscriberEventBonusRewardID.Length > 0
        ? RewardManager.Instance.GetRewardDef(Settings.SubscriberEventBonusRewardID) : null;

    /// <summary>Gives the rewards of an entry. Returns the items that fit into the inventory.</summary>
    public static RewardItemList Pay(SubmittedDressUpComp entry, bool showToast)
    {
        var things = new RewardItemList();
        var horse = FindHorse(entry);
        string reason = HxAnalytics.GameModeRewardReason(entry.CompID, false, entry.StarIncrements, entry.DressUpUID);
        var info = HxAnalytics.QemInfo.ForHorse(reason, horse?.ID ?? HorseModel.NoHorse);
        var inventory = Inventory.Instance;
        void Give(CurrencyType currency, int amount) => inventory.IncrementCurrency(currency, amount, reason, horse, GameMode.StyleEvent);
        Give(CurrencyType.Soft, entry.SCReward + entry.BonusSCReward);
        Give(CurrencyType.Premium, entry.PCReward + entry.BonusPCReward);
        Give(CurrencyType.Scout, entry.ScoutTokenReward + entry.BonusScoutTokenReward);
        PlayerXPManager.Instance.IncrementXP(entry.XPReward + entry.BonusXPReward, info);
        GiveThings(entry.ItemRewards, RewardItem.RewardCategory.Normal);
        GiveThings(entry.BonusItemRewards, RewardItem.RewardCategory.Bonus);
        HxAnalytics.Progress.DressUp.Progress(reason);
        if (horse != null && !BondingManager.ReachMaxXPForLevel(horse) && entry.BondXPReward > 0)
            BondingManager.Instance.GrantBondExp(horse, entry.BondXPReward, nameof(GameMode.StyleEvent), showToast, 0);
        return things;

        void GiveThings(IEnumerable<KeyValuePair<string, int>> rewards, RewardItem.RewardCategory category)
        {
            foreach (var (itemID, amount) in rewards)
            {
                int arrived = RewardManager.GiveItem(itemID, amount, info, out bool isFirst);
                if (arrived > 0) things.AddReward(new(itemID, arrived, category), isFirst);
            }
        }
    }
}
