using Quorvik.Core.Logging;
using static DressUpCompsModel;

/// <summary>
/// Entries that the player has submitted. Their rewards are fixed when they are submitted; after a waiting time the player can collect
/// them. Entries are identified by their index in the list.
/// </summary>
sealed partial class DressUpCompManager
{
    const string StyleEvent = nameof(GameMode.StyleEvent);

    int m_timeReductionIviCompIndex = -1;

    /// <summary>
    /// Submits an outfit. Returns null when it was refused; then nothing has changed, though a video for more races may have been offered.
    /// </summary>
    /// <param name="horseID">The player's horse; the cosmetics are on a copy of it.</param>
    public SubmittedDressUpComp? SubmitToComp(DressUpCompDef compDef, long horseID, PlayerHorseModel? horse, AvatarModel? avatar,
        float timeInWardrobe, bool debugIgnoreRequirements)
    {
        int energyEarned = HorseTraitsManager.Instance.GetEnergyEarnedFromDressUpCompSubmission(horse);
        if (energyEarned < 1 && EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode) < compDef.EnergyCost)
        {
            IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.StyleEvent);
            return null;
        }
        bool isSubComp = CurrentlySelectedDressUpComp is { IsSubComp: true };
        string? refusal = debugIgnoreRequirements ? null : Unfit(compDef, horseID, horse, avatar);
        if (isSubComp) refusal ??= Barred(compDef);
        if (refusal != null)
        {
            Log.Error(LogID.DRESS_UP, refusal);
            return null;
        }
        var entry = MakeEntry(compDef, isSubComp, horseID, horse, avatar);
        CompsModel.SubmitComp(entry);
        AnswerChallenge(entry);
        int offered = CompsModel.AvailableComps.FindIndex(comp => comp.CompID == compDef.ID);
        if (offered >= 0) SelectNewComps(updateRollOverTime: false, offered);
        int energy = energyEarned >= 1 ? energyEarned : -compDef.EnergyCost;
        EnergyManager.Instance.IncrementEnergy(EnergyType.GameMode, energy, HxAnalytics.QemInfo.ForHorse(compDef.ID, horseID),
            FindHorse(entry), allowOverflow: true);
        OnCompSubmitted?.Invoke(entry, timeInWardrobe);
        GameSaveManager.Instance.Save();
        return entry;
    }

    /// <summary>Members can enter each of their competitions only once.</summary>
    public bool HasSubmittedToSubComp(DressUpCompDef compDef) =>
        CompsModel.SubOnlyComps.Find(comp => comp.CompID == compDef.ID) is { HasBeenEntered: true };

    /// <summary>Computed from the row of the reward table, which contains the reward for all ten stars.</summary>
    public CompRewards GetRewardsForStarIncrements(DressUpCompDef compDef, bool subscriberEvent, int starIncrements)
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
    public RewardItemList GetRewardListForTarget(DressUpCompDef compDef, bool isSubscriberEvent)
    {
        var rewards = GetRewardsForStarIncrements(compDef, isSubscriberEvent, TARGET_STAR_INCREMENT_COUNT);
        var category = isSubscriberEvent ? RewardItem.RewardCategory.VIP : RewardItem.RewardCategory.Normal;
        var list = new RewardItemList();
        list.AddReward(new(CurrencyType.Soft, rewards.SC, category), true);
        if (rewards.XP > 0) list.AddReward(RewardItem.PlayerXPReward(rewards.XP, category), true);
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

    public IReadOnlyList<SubmittedDressUpComp> GetSubmittedComps() => CompsModel.SubmittedComps;

    /// <summary>Returns null and logs an error when the index is invalid.</summary>
    public SubmittedDressUpComp? GetSubmittedComp(int submittedCompIndex)
    {
        var entries = CompsModel.SubmittedComps;
        if (submittedCompIndex >= 0 && submittedCompIndex < entries.Count) return entries[submittedCompIndex];
        Log.Error(LogID.DRESS_UP, "Invalid submittedCompIndex: {0}. Count: {1}", submittedCompIndex, entries.Count);
        return null;
    }

    /// <summary>When the result will be available, in seconds since 1970; -1 for no entry.</summary>
    public static long GetSubmittedCompCollectionTime(SubmittedDressUpComp? entry) =>
        entry == null ? -1 : entry.SubmitTime + entry.CollectDelaySeconds;

    public long GetSubmittedCompCollectionTime(int submittedCompIndex) =>
        GetSubmittedComp(submittedCompIndex) is { } entry ? GetSubmittedCompCollectionTime(entry) : 0;

    /// <summary>In seconds.</summary>
    public long GetSubmittedCompCollectionTimeRemaining(int submittedCompIndex) =>
        GetSubmittedComp(submittedCompIndex) is { } entry ? Remaining(entry) : 0;

    /// <summary>The full waiting time for such an entry in seconds, without any reductions; -1 when it is unknown.</summary>
    public int GetSubmittedCompOriginalLengthSeconds(int submittedCompIndex)
    {
        if (GetSubmittedComp(submittedCompIndex) is not { } entry) return -1;
        if (Table.TryGet(entry.CompID, out var comp)) return CollectMinutes(comp, entry.IsSubscriberEvent) * SecondsInMinute;
        Log.Error(LogID.DRESS_UP, "No comp definition found for submitted event at index {0}, id = {1}", submittedCompIndex, entry.CompID);
        return -1;
    }

    public bool IsCompReadyToCollect(int submittedCompIndex) => GetSubmittedCompCollectionTimeRemaining(submittedCompIndex) < 1;
    public bool AnySubmittedCompsReadyToCollect() => GetTotalSubmittedCompsReadyToCollect() > 0;

    /// <summary>Counts the entries whose results are available.</summary>
    public int GetTotalSubmittedCompsReadyToCollect()
    {
        int count = 0;
        foreach (var entry in CompsModel.SubmittedComps)
            if (Remaining(entry) < 1) count++;
        return count;
    }

    public bool HasAnyIncompleteComps() => HxTimeKeeper.Exists && GetShortestIncompleteSubmittedDressUpComp() != null;

    /// <summary>The entry whose result will be available next; null when none is waiting.</summary>
    public SubmittedDressUpComp? GetShortestIncompleteSubmittedDressUpComp()
    {
        SubmittedDressUpComp? next = null;
        foreach (var entry in CompsModel.SubmittedComps)
            if (Remaining(entry) >= 1 && (next == null || Remaining(entry) < Remaining(next))) next = entry;
        return next;
    }

    /// <summary>Offers a video that shortens the waiting time of an entry.</summary>
    public void ShowTimeReductionIVI(int submittedCompIndex)
    {
        m_timeReductionIviCompIndex = GetSubmittedComp(submittedCompIndex) == null ? -1 : submittedCompIndex;
        if (m_timeReductionIviCompIndex < 0) return;
        IVIManager.LaunchPopup(IVIReward.DressUpCompTimerReduction, (int)GetSubmittedCompCollectionTimeRemaining(submittedCompIndex),
            GetIVITimeReductionSeconds());
    }

    /// <summary>By how much the video shortens the time; -1 when no entry was selected for it.</summary>
    public int GetIVITimeReductionSeconds()
    {
        int length = m_timeReductionIviCompIndex < 0 ? -1 : GetSubmittedCompOriginalLengthSeconds(m_timeReductionIviCompIndex);
        return length < 0 ? -1 : (int)(BalancingSettings.Instance.IVISettings.StyleEventReductionPercentage * length);
    }

    /// <summary>Shortens the waiting time of the entry that was selected for the video.</summary>
    public void OnReduceTimerIVICompleted()
    {
        int reduction = GetIVITimeReductionSeconds();
        if (reduction >= 0 && GetSubmittedComp(m_timeReductionIviCompIndex) is { } entry)
            entry.CollectDelaySeconds = Math.Max(MIN_COLLECT_DELAY_SECONDS, entry.CollectDelaySeconds - reduction);
        ClearSubmittedCompForTimeReductionIVI();
        GameSaveManager.Instance.Save();
    }

    public void ClearSubmittedCompForTimeReductionIVI() => m_timeReductionIviCompIndex = -1;

    /// <summary>
    /// Gives the rewards of an entry, and makes its horse and cosmetics available again. Returns the items that fit into the inventory.
    /// </summary>
    public RewardItemList CollectSubmittedComp(int submittedCompIndex)
    {
        if (GetSubmittedComp(submittedCompIndex) is not { } entry) return new();
        if (Remaining(entry) > 0)
        {
            Log.Error(LogID.DRESS_UP, "Attempting to collect submitted comp before it is ready");
            return new();
        }
        var things = Pay(entry, showToast: true);
        CompsModel.RemoveSubmittedComp(submittedCompIndex);
        OnSubmittedCompCollected?.Invoke(entry, entry.StarIncrements);
        GameSaveManager.Instance.Save();
        return things;
    }

    static long Remaining(SubmittedDressUpComp entry) =>
        GetSubmittedCompCollectionTime(entry) - HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    static int CollectMinutes(DressUpCompDef compDef, bool isSubscriberEvent) =>
        isSubscriberEvent ? Settings.SubscriberEventTimeCollectMinutes : compDef.CollectTimerMinutes;

    static RewardDef? MemberBonus() => Settings.SubscriberEventBonusRewardID.Length > 0
        ? RewardManager.Instance.GetRewardDef(Settings.SubscriberEventBonusRewardID) : null;

    /// <summary>Returns why the outfit can't be submitted; null when it can.</summary>
    string? Unfit(DressUpCompDef compDef, long horseID, PlayerHorseModel? horse, AvatarModel? avatar)
    {
        if (!CanSubmissionContentsBeUsed(horseID, horse, avatar))
            return "Attempting to submit entry with horse and / or cosmetics already in use or not owned";
        return GetMissingRequiredTags(compDef, horse, avatar).Count > 0
            ? "Attempting to submit entry to dress up comp that doesn't meet the required tags" : null;
    }

    /// <summary>Returns why the player can't enter a members' competition; null when they can.</summary>
    string? Barred(DressUpCompDef compDef)
    {
        if (!WasUserSubscribedAtCompStart) return "Attempting to submit entry to subscriber dress up comp, but user is not a subscriber";
        return HasSubmittedToSubComp(compDef)
            ? "Attempting to submit entry to subscriber dress up comp, but user has already submitted this cycle" : null;
    }

    SubmittedDressUpComp MakeEntry(DressUpCompDef compDef, bool isSubComp, long horseID, PlayerHorseModel? horse, AvatarModel? avatar)
    {
        int stars = CalculateStarIncrements(compDef, horse, avatar);
        var all = GetRewardsForStarIncrements(compDef, isSubComp, stars);
        var target = stars > TARGET_STAR_INCREMENT_COUNT
            ? GetRewardsForStarIncrements(compDef, isSubComp, TARGET_STAR_INCREMENT_COUNT) : all;
        var bonus = isSubComp ? MemberBonus() : null;
        int Extra(CurrencyType currency) =>
            bonus?.Currencies.Where(reward => reward.Currency == currency).Sum(reward => reward.Amount) ?? 0;
        var entry = new SubmittedDressUpComp
        {
            CompID = compDef.ID, CompType = compDef.CompType, IsSubscriberEvent = isSubComp, HorseID = horseID, StarIncrements = stars,
            SubmitTime = HxTimeKeeper.Instance.GetReliableTimeSinceEpoch(),
            CollectDelaySeconds = CollectMinutes(compDef, isSubComp) * SecondsInMinute,
            SCReward = target.SC + Extra(CurrencyType.Soft), BonusSCReward = all.SC - target.SC,
            PCReward = target.PC + Extra(CurrencyType.Premium), BonusPCReward = all.PC - target.PC,
            ScoutTokenReward = target.ScoutTokens + Extra(CurrencyType.Scout), BonusScoutTokenReward = all.ScoutTokens - target.ScoutTokens,
            XPReward = target.XP + (bonus?.PlayerXP ?? 0), BonusXPReward = all.XP - target.XP,
            BondXPReward = all.BondXP,
        };
        if (horse != null) entry.HorseCosmetics.Replace(horse.EquippedCosmetics);
        if (avatar != null) entry.AvatarCosmetics.Replace(avatar.EquippedCosmetics);
        foreach (var (itemID, amount) in target.Items) entry.AddItemReward(itemID, amount, isBonus: false);
        foreach (var (itemID, amount) in bonus?.Items ?? []) entry.AddItemReward(itemID, amount, isBonus: false);
        foreach (var (itemID, amount) in all.Items)
            if (amount > target.Items.GetValueOrDefault(itemID))
                entry.AddItemReward(itemID, amount - target.Items.GetValueOrDefault(itemID), isBonus: true);
        return entry;
    }

    static void AnswerChallenge(SubmittedDressUpComp entry)
    {
        var challengers = NPCChallengerManager.Instance;
        if (!challengers.IsCurrentChallenge(GameMode.StyleEvent, entry.CompID)) return;
        entry.ChallengeStarTarget = challengers.GetCurrentChallengerStarGoal();
        challengers.NotePromisedFind(entry.ChallengeItemRewards);
        challengers.UpdateCurrentChallengeState(GameMode.StyleEvent, NPCChallenger.ChallengeState.Entered);
    }

    /// <summary>Gives the rewards of an entry. Returns the items that fit into the inventory.</summary>
    static RewardItemList Pay(SubmittedDressUpComp entry, bool showToast)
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
            BondingManager.Instance.GrantBondExp(horse, entry.BondXPReward, StyleEvent, showToast, 0);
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

    /// <summary>The rewards for a number of stars.</summary>
    public sealed class CompRewards
    {
        public int SC { get; set; }
        public int PC { get; set; }
        public int ScoutTokens { get; set; }
        public int XP { get; set; }
        public int BondXP { get; set; }
        public Dictionary<string, int> Items { get; } = [];
    }
}
