using Quorvik.Core.Logging;

/// <summary>Reports missions and competition entries.</summary>
sealed partial class HxQemTracking
{
    void OnMissionStart(string storyLine, string missionID, string objectiveID, int objectiveNum)
    {
        string text = $"{missionID}~{objectiveID}~{objectiveNum}", key = storyLine.Length == 0 ? "DailyMission" : "StoryMission";
        // Each start of the game begins the current objective again, which must not be reported twice.
        if (Storage?.GetString(key) == text) return;
        HxAnalytics.Progress.Mission.MissionStart(missionID, objectiveID, objectiveNum);
        Storage?.SetString(key, text);
    }

    void OnMissionObjectiveTaskComplete(APlayerTaskMissionObjective task)
    {
        if (!task.IsTraitLevelUpTask)
            HxAnalytics.Progress.Mission.ObjectiveComplete(task.MissionID, task.ObjectiveID, task.ObjectiveNum);
    }

    void OnMissionObjectiveComplete(string missionID, int objectiveNum)
    {
        HxAnalytics.Progress.Mission.MissionComplete(missionID, objectiveNum);
        HxAnalytics.Gameplay.IncrementStoryCompletionCount();
    }

    void OnDailyMissionClaimed(string objectiveID) =>
        HxAnalytics.Progress.Mission.MissionClaimed(DailyMissionsManager.Instance.ObjectiveSet?.MissionID ?? "", objectiveID, 0);

    void OnCompSubmitted(DressUpCompsModel.SubmittedDressUpComp entry, float timeInWardrobe)
    {
        if (BalancingManager.Get<DressUpCompDefTable>().Get(entry.CompID) is not { } competition) return;
        int tagsMet = 0;
        var worn = new Dictionary<string, string?>();
        if (entry.CompType != DressUpCompType.AvatarOnly) CountHorse(entry, worn, ref tagsMet);
        if (entry.CompType != DressUpCompType.HorseOnly) CountAvatar(entry, worn, ref tagsMet);
        LastDressUpStarIncrements = entry.StarIncrements;
        HxAnalytics.Gameplay.DressUp(entry.HorseID, TypeText(entry.CompType), entry.CompID, entry.StarIncrements,
            string.Join('~', competition.RequiredHorseTags.Concat(competition.RequiredCosmeticTags)),
            string.Join('~', competition.BonusHorseTags.Concat(competition.BonusCosmeticTags)),
            tagsMet, worn,
            entry.IsSubscriberEvent ? BalancingSettings.Instance.DressUpComps.SubscriberEventRewardMultiplier : 1,
            timeInWardrobe, NPCChallengerManager.Instance.IsCurrentChallenge(GameMode.StyleEvent, entry.CompID),
            entry.IsSubscriberEvent ? 1 : 0, entry.DressUpUID);
    }

    static void CountHorse(DressUpCompsModel.SubmittedDressUpComp entry, Dictionary<string, string?> worn, ref int tagsMet)
    {
        var competitions = DressUpCompManager.Instance;
        foreach (var (slot, id) in entry.HorseCosmetics)
        {
            if (slot is not (HorseCosmeticSlot.Saddle or HorseCosmeticSlot.Blanket or HorseCosmeticSlot.BreastCollar
                or HorseCosmeticSlot.Bridle or HorseCosmeticSlot.Boots)) continue;
            if (!BalancingManager.Get<HorseCosmeticDefTable>().TryGet(id, out var tack)) continue;
            competitions.GetNumTagsCosmeticMeetsForCurrentComp(tack, out int required, out int bonus);
            tagsMet += required + bonus;
            worn[slot.ToString()] = GetItemQemString(tack.ItemID);
        }
        if (PlayerHorseManager.Instance.GetHorse(entry.HorseID) is not { } horse) return;
        competitions.GetNumTagsHorseMeetsForCurrentComp(horse, out int requiredOfHorse, out int bonusOfHorse);
        tagsMet += requiredOfHorse + bonusOfHorse;
    }

    static void CountAvatar(DressUpCompsModel.SubmittedDressUpComp entry, Dictionary<string, string?> worn, ref int tagsMet)
    {
        var competitions = DressUpCompManager.Instance;
        foreach (var (slot, id) in entry.AvatarCosmetics)
        {
            if (competitions.GetAvatarSlotSettings(slot) is not { Scores: true }) continue;
            if (!BalancingManager.Get<AvatarCosmeticDefTable>().TryGet(id, out var clothes)) continue;
            competitions.GetNumTagsCosmeticMeetsForCurrentComp(clothes, out int required, out int bonus);
            tagsMet += required + bonus;
            worn[slot.ToString()] = GetItemQemString(clothes.ItemID);
        }
    }

    static string TypeText(DressUpCompType type)
    {
        switch (type)
        {
            case DressUpCompType.HorseOnly: return "HorseOnly";
            case DressUpCompType.HorseAndAvatar: return "Horse_and_Avatar";
            case DressUpCompType.AvatarOnly: return "AvatarOnly";
            default:
                Log.Error(LogID.DRESS_UP, "Unhandled DressUpCompType: {0}", type);
                return "Unknown";
        }
    }
}
