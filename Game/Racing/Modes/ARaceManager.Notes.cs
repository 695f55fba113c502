using System.Globalization;

/// <summary>What statistics are told.</summary>
abstract partial class ARaceManager<TSelf, TDef, TCourse>
{
    readonly HashSet<string> m_seenRaces = [];

    public void ClearSentImpressions() => m_seenRaces.Clear();

    /// <summary>That a card is seen counts once, until the player has left the list of all courses.</summary>
    protected bool Counts(TDef course, HxAnalytics.CountType type) =>
        type != HxAnalytics.CountType.Impression || m_seenRaces.Add(course.ID);

    /// <summary>Ends what the run has begun to tell.</summary>
    /// <param name="elapsedTime">In milliseconds.</param>
    protected void TellEnd(int elapsedTime)
    {
        var end = HxAnalytics.Gameplay.End;
        // Without any time the race would count as going on for ever.
        end.Playtime = Math.Max(1, elapsedTime);
        end.Score = PrevAttemptStarsEarned;
        end.HorseID = (RidingHorse?.ID ?? HorseModel.NoHorse).ToString(CultureInfo.InvariantCulture);
        end.Difficulty = Progress.SkillLevel;
        if (CurrentCourseData.TagList is { } tags) end.OptionTags = string.Join('~', tags.TagIDs);
        var worn = NPCCommunityManager.Instance.GetCosmeticOverride(mode) ?? RidingHorse?.EquippedCosmetics;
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
