using System.Globalization;

/// <summary>What statistics are told.</summary>
sealed partial class FlagChaseManager
{
    readonly HashSet<string> m_seenRaces = [];

    /// <summary>Of the lessons, until they are over.</summary>
    public void SendFlagChaseFunnelEvent(FlagChaseFunnelSteps.FunnelSteps step, string details)
    {
        if (IsFlagChaseFTUECompleted(includeFinalConvo: true)) return;
        HxAnalytics.Funnel.FlagChase(HxTutorialManager.Instance.GetFlagChaseFunnelStepProgression(step),
            step == FlagChaseFunnelSteps.FunnelSteps.Conversation_Outro_End, step.ToString().Replace('_', '~'), details);
    }

    /// <summary>That a card is seen counts once, until the player has left the list of all courses.</summary>
    public void SendImpression(CourseData course, HxAnalytics.CountType type)
    {
        if (type == HxAnalytics.CountType.Impression && !m_seenRaces.Add(course.Race.RaceID)) return;
        HxAnalytics.CTAEvent.FeatureConsumption.FlagChase(course.Race.RaceID, course.IsSubscriberCourse, type);
    }

    public void ClearSentImpressions() => m_seenRaces.Clear();

    public void SendAnalyticsData(FlagChaseRecord record, int playerPlacement)
    {
        var end = HxAnalytics.Gameplay.End;
        end.RaceTime = record.ElapsedTime;
        // Without any time the race would count as going on for ever.
        end.Playtime = Math.Max(1, record.ElapsedTime);
        (end.EndLocation, end.NumFastTurns, end.Placement) = (record.EndPosition, record.NumFastTurns, playerPlacement);
        (end.TotalCheckpoints, end.LastCheckpointReached) = (record.TotalCheckpoints, record.LastCheckpointReachedID);
        end.Score = m_starsIncrementsEarned;
        end.HorseID = (RidingHorse?.ID ?? HorseModel.NoHorse).ToString(CultureInfo.InvariantCulture);
        end.Difficulty = Model.SkillLevel;
        if (CurrentCourseData.TagList is { } tags) end.OptionTags = string.Join('~', tags.TagIDs);
        var worn = NPCCommunityManager.Instance.GetCosmeticOverride(GameMode.FlagChase) ?? RidingHorse?.EquippedCosmetics;
        end.Saddle = GetCosmeticQemInfo(worn, HorseCosmeticSlot.Saddle);
        end.Bridle = GetCosmeticQemInfo(worn, HorseCosmeticSlot.Bridle);
        end.Blanket = GetCosmeticQemInfo(worn, HorseCosmeticSlot.Blanket);
        end.Boots = GetCosmeticQemInfo(worn, HorseCosmeticSlot.Boots);
        end.BreastCollar = GetCosmeticQemInfo(worn, HorseCosmeticSlot.BreastCollar);
        LevelLoadingManager.Instance.LevelEnd();
    }

    static string GetCosmeticQemInfo(IReadOnlyDictionary<HorseCosmeticSlot, string>? worn, HorseCosmeticSlot slot) =>
        worn != null && worn.TryGetValue(slot, out string? id) && BalancingManager.Get<HorseCosmeticDefTable>().TryGet(id, out var cosmetic)
            ? HxQemTracking.GetItemQemString(cosmetic.ItemID) ?? "" : "";
}
