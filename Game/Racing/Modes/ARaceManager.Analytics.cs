using System.Globalization;

/// <summary>Reports races to analytics.</summary>
abstract partial class ARaceManager<TSelf, TDef, TCourse>
{
    readonly HashSet<string> m_seenRaces = [];

    public void ClearSentImpressions() => m_seenRaces.Clear();

    /// <summary>Impressions of a card are counted once until the player leaves the list.</summary>
    protected bool Counts(TDef course, HxAnalytics.CountType type) =>
        type != HxAnalytics.CountType.Impression || m_seenRaces.Add(course.ID);

    /// <summary>Completes the data of the run.</summary>
    /// <param name="elapsedTime">In milliseconds.</param>
    protected void ReportEnd(int elapsedTime)
    {
        var end = HxAnalytics.Gameplay.End;
        // At least 1, because 0 would mean that the race still goes on.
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
