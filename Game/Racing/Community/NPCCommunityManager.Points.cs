/// <summary>Computes points for matching tack, and manages the tack for the event.</summary>
sealed partial class NPCCommunityManager
{
    static readonly HorseCosmeticSlot[] s_slots = Enum.GetValues<HorseCosmeticSlot>();

    static NPCCommunityRacingEventSettings Settings => BalancingSettings.Instance.NPCCommunityRacingEventSettings;

    /// <summary>Each item counts once for every matching tag, and more if it is rare.</summary>
    public static int CalculateCommunityPointsEarned(IReadOnlyList<string> tags, HorseModel? horse)
    {
        int points = 0;
        if (horse == null) return points;
        foreach (string id in horse.EquippedCosmetics.Values)
        {
            if (!BalancingManager.Get<HorseCosmeticDefTable>().TryGet(id, out var piece)) continue;
            int ofRarity = piece.Rarity > Rarity.Default ? Settings.CosmeticRarityPoints.ElementAtOrDefault((int)piece.Rarity) : 0;
            points += CountTags(tags, piece) * (Settings.TagMatchingPoints + ofRarity);
        }
        return points;
    }

    /// <summary>Called after a race.</summary>
    public void GrantCommunityPoints(GameMode gameMode, string raceID, TagListDef? tagList)
    {
        if (ModeOf(gameMode) is not { } mode) return;
        mode.PointsForAnimation = 0;
        if (tagList == null || GetStyleEvent(gameMode) is not { } community || mode.Model.RewardsClaimed) return;
        var model = mode.Model;
        if (model.CurrentCommunityPoints < community.RequiredPoints)
        {
            var horse = GetHorse(gameMode);
            int earned = CalculateCommunityPointsEarned(tagList.TagIDs, horse);
            mode.PointsForAnimation = earned;
            model.CurrentCommunityPoints = Math.Min(model.CurrentCommunityPoints + earned, community.RequiredPoints);
            HxAnalytics.VirtualCurrency(nameof(CurrencyType.CommunityPoints),
                HxAnalytics.QemInfo.ForHorse(raceID, horse?.ID ?? HorseModel.NoHorse), earned, model.CurrentCommunityPoints);
        }
        if (model.CurrentCommunityPoints < community.RequiredPoints) return;
        // Also true when the game was closed before the reward of the last race was given.
        (mode.CommunityRewardsReady, mode.CommunityRewardsClaimed) = (true, false);
    }

    /// <summary>The points of the last race.</summary>
    public int GetPointsForAnimation(GameMode mode) => ModeOf(mode)?.PointsForAnimation ?? -1;
    public int GetCurrentPoints(GameMode mode) => ModeOf(mode)?.Model.CurrentCommunityPoints ?? -1;
    public bool GetCommunityRewardsReady(GameMode mode) => ModeOf(mode)?.CommunityRewardsReady ?? false;
    public bool GetCommunityRewardsClaimed(GameMode mode) => ModeOf(mode)?.CommunityRewardsClaimed ?? false;
    public void CommunityRewardsSeenAndClaimed(GameMode mode, bool seenAndClaimed) =>
        ModeOf(mode)?.CommunityRewardsClaimed = seenAndClaimed;

    /// <summary>
    /// Called after a race: returns the reward to give, first that of an earlier event, then that of the current one; null for none.
    /// </summary>
    public RewardItemList? TakeRewards(GameMode mode, out CommunityRacingStyleEventDef? completed)
    {
        completed = null;
        if (ModeOf(mode) is not { } found) return null;
        completed = BalancingManager.Get<CommunityRacingStyleEventTable>().GetEventDef(found.Model.OwedEventID);
        if (completed != null) return RewardsOf(completed);
        found.Model.OwedEventID = "";
        if (!found.CommunityRewardsReady || found.CommunityRewardsClaimed) return null;
        CommunityRewardsSeenAndClaimed(mode, true);
        completed = GetStyleEvent(mode);
        return completed == null ? null : RewardsOf(completed);
    }

    /// <summary>Leaves out items that the player already owns.</summary>
    public static RewardItemList RewardsOf(CommunityRacingStyleEventDef community)
    {
        var rewards = new RewardItemList();
        Add(community.FreeRewardID, RewardItem.RewardCategory.Normal);
        if (SubscriptionsManager.Instance.IsSubscribed) Add(community.SubscriberRewardID, RewardItem.RewardCategory.VIP);
        return rewards;

        void Add(string rewardID, RewardItem.RewardCategory category)
        {
            if (rewardID.Length > 0 && RewardManager.Instance.GetRewardDef(rewardID) is { } reward)
                rewards.AddRewards(new(reward, 1, category, excludeAlreadyOwnedItems: true), false);
        }
    }

    /// <summary>
    /// Must be called when the reward was given. If a new event has begun since the race, its own reward stays available.
    /// </summary>
    public void NoteRewardsGiven(GameMode mode)
    {
        if (ModeOf(mode) is not { } found) return;
        if (found.Model.OwedEventID.Length > 0) found.Model.OwedEventID = "";
        else if (found.CommunityRewardsReady) found.Model.RewardsClaimed = true;
    }

    /// <summary>Counts the matching tags of an item. All tags are optional, and none count after the reward was claimed.</summary>
    public void GetNumTagsCosmeticMeets(GameMode mode, TagListDef? tagList, HorseCosmeticDef cosmetic, out int requiredMatch,
        out int bonusMatch)
    {
        (requiredMatch, bonusMatch) = (0, 0);
        if (ModeOf(mode) is { Model.RewardsClaimed: false } && tagList != null) bonusMatch = CountTags(tagList.TagIDs, cosmetic);
    }

    /// <summary>The riding horse, or a copy of it with the tack for the event.</summary>
    public PlayerHorseModel? GetHorse(GameMode mode)
    {
        var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse();
        return horse == null || ModeOf(mode)?.CosmeticOverride == null ? horse : Dress(mode, horse);
    }

    /// <summary>Returns a copy of the horse, with the tack for the event if some was selected.</summary>
    public PlayerHorseModel Dress(GameMode mode, PlayerHorseModel horse)
    {
        var copy = HorseModelFactory.Instance.CreatePlayerHorseModel(horse, copyID: true, isTransient: true);
        (copy.State, copy.BondLevel) = (horse.State, horse.BondLevel);
        foreach (string earned in horse.UnlockedCosmetics) copy.AddNewUnlockedCosmetic(earned);
        if (ModeOf(mode) is not { CosmeticOverride: { } chosen } found) return copy;
        foreach (var slot in s_slots)
            if (horse.ID == found.DressedHorseID || slot is not (HorseCosmeticSlot.Mane or HorseCosmeticSlot.Tail))
                copy.EquipCosmetic(slot, chosen.GetValueOrDefault(slot), notify: false);
        return copy;
    }

    /// <summary>Null when the horse wears its usual tack.</summary>
    public IReadOnlyDictionary<HorseCosmeticSlot, string>? GetCosmeticOverride(GameMode mode) => ModeOf(mode)?.CosmeticOverride;

    /// <summary>Stores the tack for the event until the game is closed; null removes it.</summary>
    public void SaveCosmeticsOverride(GameMode mode, PlayerHorseModel? horse)
    {
        if (ModeOf(mode) is not { } found) return;
        found.CosmeticOverride = horse == null ? null : new Dictionary<HorseCosmeticSlot, string>(horse.EquippedCosmetics);
        found.DressedHorseID = horse?.ID ?? HorseModel.NoHorse;
    }

    static int CountTags(IReadOnlyList<string> tags, HorseCosmeticDef piece)
    {
        int count = 0;
        foreach (string tag in tags)
            if (piece.Tags.Contains(tag)) count++;
        return count;
    }
}
