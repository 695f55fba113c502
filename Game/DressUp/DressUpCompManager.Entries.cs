using Quorvik.Core.Logging;
using static DressUpCompsModel;

/// <summary>
/// Entries that the player has submitted. Their rewards are fixed when they are submitted; after a waiting time the player can collect
/// them. Entries are identified by their index in the list.
/// </summary>
sealed partial class DressUpCompManager
{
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
        string? refusal = debugIgnoreRequirements ? null : ReasonToRefuseOutfit(compDef, horseID, horse, avatar);
        if (isSubComp) refusal ??= ReasonToRefuseEntry(compDef);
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

    public CompRewards GetRewardsForStarIncrements(DressUpCompDef compDef, bool subscriberEvent, int starIncrements) =>
        DressUpRewards.ForStars(compDef, subscriberEvent, starIncrements);
    public RewardItemList GetRewardListForTarget(DressUpCompDef compDef, bool isSubscriberEvent) =>
        DressUpRewards.ForTarget(compDef, isSubscriberEvent);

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

    /// <summary>The waiting entry that was submitted first; null when none is waiting.</summary>
    public SubmittedDressUpComp? GetShortestIncompleteSubmittedDressUpComp()
    {
        SubmittedDressUpComp? next = null;
        foreach (var entry in CompsModel.SubmittedComps)
            if (Remaining(entry) >= 1 && (next == null || entry.SubmitTime < next.SubmitTime)) next = entry;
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
        var things = DressUpRewards.Pay(entry, showToast: true);
        CompsModel.RemoveSubmittedComp(submittedCompIndex);
        OnSubmittedCompCollected?.Invoke(entry, entry.StarIncrements);
        GameSaveManager.Instance.Save();
        return things;
    }

    static long Remaining(SubmittedDressUpComp entry) =>
        GetSubmittedCompCollectionTime(entry) - HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    static int CollectMinutes(DressUpCompDef compDef, bool isSubscriberEvent) =>
        isSubscriberEvent ? Settings.SubscriberEventTimeCollectMinutes : compDef.CollectTimerMinutes;

    /// <summary>Returns why the outfit can't be submitted; null when it can.</summary>
    string? ReasonToRefuseOutfit(DressUpCompDef compDef, long horseID, PlayerHorseModel? horse, AvatarModel? avatar)
    {
        if (!CanSubmissionContentsBeUsed(horseID, horse, avatar))
            return "Attempting to submit entry with horse and / or cosmetics already in use or not owned";
        return GetMissingRequiredTags(compDef, horse, avatar).Count > 0
            ? "Attempting to submit entry to dress up comp that doesn't meet the required tags" : null;
    }

    /// <summary>Returns why the player can't enter a members' competition; null when they can.</summary>
    string? ReasonToRefuseEntry(DressUpCompDef compDef)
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
        var bonus = isSubComp ? DressUpRewards.MemberBonus() : null;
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
        // Also contains the empty slots, so that clothes that the player puts on later aren't part of the entry.
        if (avatar != null)
            foreach (var slot in s_avatarSlots) entry.AvatarCosmetics[slot] = avatar.GetEquippedCosmetic(slot) ?? "";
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
