/*
 * Reports barrel races to analytics: the steps of the lessons, the course cards that were seen and
 * the figures of a ride. RaceEndFunnelEvent picks the step for a won lesson and hands it to
 * SendBarrelRacingFunnelEvent, which sends nothing once the lessons and their last conversation
 * are over. SendAnalyticsData fills the shared Gameplay.End object and then calls LevelEnd, so a
 * new field has to be set before that call. m_seenRaces remembers the counted cards until
 * ClearSentImpressions empties it.
 */
using System.Globalization;

/// <summary>What statistics are told.</summary>
sealed partial class BarrelRacingManager
{
    /// <summary>
    /// IDs of the races whose impression has been sent.
    /// </summary>
    readonly HashSet<string> m_seenRaces = [];

    /// <summary>Of the lessons, until they are over.</summary>
    public void SendBarrelRacingFunnelEvent(BarrelRacingFunnelSteps.FunnelSteps step, string details)
    {
        // The final conversation is included so that the steps after the third race, up to the
        // outro, still get through.
        if (IsBarrelRacingFTUECompleted(includeFinalConvo: true)) return;
        // RaceEnd_1 is sent as RaceEnd~1. The outro is the step that marks the funnel as complete.
        HxAnalytics.Funnel.BarrelRacing(HxTutorialManager.Instance.GetBarrelRacingFunnelStepProgression(step),
            step == BarrelRacingFunnelSteps.FunnelSteps.Conversation_Outro_End, step.ToString().Replace('_', '~'), details);
    }

    /// <summary>That a card is seen counts once, until the player has left the list of all courses.</summary>
    public void SendImpression(BarrelRaceDef course, HxAnalytics.CountType type)
    {
        // Add returns false for an ID that is already in the set, which stops the repeat. Other
        // types of count pass each time and leave the set alone, because the test on the left
        // fails first.
        if (type == HxAnalytics.CountType.Impression && !m_seenRaces.Add(course.BarrelRacingID)) return;
        HxAnalytics.CTAEvent.FeatureConsumption.BarrelRacing(course.BarrelRacingID, course.IsSubscriberOnly, type);
    }

    public void ClearSentImpressions() => m_seenRaces.Clear();

    public void SendAnalyticsData(BarrelRacingRecord record)
    {
        var end = HxAnalytics.Gameplay.End;
        end.EndLocation = record.EndPosition;
        (end.NumFastTurns, end.NumBarrelFail, end.NumPickUps) = (record.NumFastTurns, record.NumBarrelFails, record.NumPickUps);
        end.CheckpointTimes = string.Join('~', record.CheckpointTimes);
        // Zero when no race system is running.
        end.LastCheckpointReached = GameplaySystemsManager.GetSystem<BarrelRacingToyManager>()?.CheckpointIndex ?? 0;
        // Without any time the race would count as going on for ever.
        end.Playtime = Math.Max(1, record.ElapsedTime);
        // Counted in increments, not in whole stars.
        end.Score = m_starsIncrementsEarned;
        end.HorseID = (RidingHorse?.ID ?? HorseModel.NoHorse).ToString(CultureInfo.InvariantCulture);
        end.Difficulty = Model.SkillLevel;
        if (CurrentCourseData.TagList is { } tags) end.OptionTags = string.Join('~', tags.TagIDs);
        // An override from the community event goes before the horse's own tack. With neither,
        // worn is null and each slot below is sent as an empty text.
        var worn = NPCCommunityManager.Instance.GetCosmeticOverride(GameMode.BarrelRacing) ?? RidingHorse?.EquippedCosmetics;
        end.Saddle = GetCosmeticQemInfo(worn, HorseCosmeticSlot.Saddle);
        end.Bridle = GetCosmeticQemInfo(worn, HorseCosmeticSlot.Bridle);
        end.Blanket = GetCosmeticQemInfo(worn, HorseCosmeticSlot.Blanket);
        end.Boots = GetCosmeticQemInfo(worn, HorseCosmeticSlot.Boots);
        end.BreastCollar = GetCosmeticQemInfo(worn, HorseCosmeticSlot.BreastCollar);
        LevelLoadingManager.Instance.LevelEnd();
    }

    /// <summary>
    /// Empty when nothing is worn in the slot, when the table doesn't know the cosmetic, or when
    /// its item has no string for analytics.
    /// </summary>
    static string GetCosmeticQemInfo(IReadOnlyDictionary<HorseCosmeticSlot, string>? worn, HorseCosmeticSlot slot) =>
        worn != null && worn.TryGetValue(slot, out string? id) && BalancingManager.Get<HorseCosmeticDefTable>().TryGet(id, out var cosmetic)
            ? HxQemTracking.GetItemQemString(cosmetic.ItemID) ?? "" : "";

    /// <summary>Of a lesson that was won.</summary>
    void RaceEndFunnelEvent()
    {
        // The check here leaves out the final conversation, so it ends earlier than the one in
        // SendBarrelRacingFunnelEvent: a race ridden after the lessons isn't told as a lesson.
        if (IsBarrelRacingFTUECompleted() || m_starsIncrementsEarned < STAR_INCREMENTS_REQUIRED_FOR_WIN) return;
        var step = GetFTUECourseIndex(CourseID) switch
        {
            0 => BarrelRacingFunnelSteps.FunnelSteps.RaceEnd_1,
            1 => BarrelRacingFunnelSteps.FunnelSteps.RaceEnd_2,
            2 => BarrelRacingFunnelSteps.FunnelSteps.RaceEnd_3,
            _ => BarrelRacingFunnelSteps.FunnelSteps.None,
        };
        // A course that isn't one of the three lessons gives None, and nothing is sent.
        if (step != BarrelRacingFunnelSteps.FunnelSteps.None)
            SendBarrelRacingFunnelEvent(step, m_starsIncrementsEarned.ToString(CultureInfo.InvariantCulture));
    }
}
