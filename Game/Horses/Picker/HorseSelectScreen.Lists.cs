using static HorseStallsModel;

/// <summary>Sorts the horses: available ones first, those with the most useful traits in front.</summary>
sealed partial class HorseSelectScreen
{
    const int SignatureScore = 999;

    void RefreshStallLists()
    {
        m_stalls.Clear();
        m_stallListGroupHeaders.Clear();
        var stalls = HorseStallManager.Instance.GetStandardStalls(includeSubscriberStallsIfNotSubscribed: true, includeStoryStalls: true);
        stalls.RemoveAll(stall => stall.IsEmpty || HorseOf(stall) == null);
        if (s_selectingForGameMode == GameMode.StyleEvent && m_requiredCustomHorseID == null)
        {
            RefreshDressUpStallLists(stalls);
            return;
        }
        List<HorseStall> available = [], unavailable = [];
        foreach (var stall in stalls) (IsAvailable(HorseOf(stall)!) ? available : unavailable).Add(stall);
        available.Sort(StallSort);
        unavailable.Sort(StallSort);
        Add(available, "stall_list.available", isAlwaysThere: true);
        Add(unavailable, "stall_list.unavailable");
        ShowCount(available.Count, stalls.Count);
    }

    bool IsAvailable(PlayerHorseModel horse) => m_requiredCustomHorseID == null
        ? PlayerHorseManager.Instance.CanHorseBeUsedForGameplay(horse) : horse.CustomHorseID == m_requiredCustomHorseID;

    void RefreshDressUpStallLists(List<HorseStall> stalls)
    {
        var comps = DressUpCompManager.Instance;
        var fitting = comps.GetHorsesThatCanBeSubmittedToCurrentComp();
        List<HorseStall> required = [], bonus = [], others = [];
        foreach (var stall in stalls)
        {
            var horse = HorseOf(stall)!;
            comps.GetNumTagsHorseMeetsForCurrentComp(horse, out int requiredTagsMet, out int bonusTagsMet);
            (requiredTagsMet > 0 && fitting.Contains(horse) ? required : bonusTagsMet > 0 ? bonus : others).Add(stall);
        }
        foreach (var list in (List<HorseStall>[])[required, bonus, others]) list.Sort(DressUpStallSort);
        Add(required, "dress_up.horse_select.required_tags_header");
        Add(bonus, "dress_up.horse_select.bonus_tags_header");
        bool hasTags = comps.CurrentlySelectedDressUpComp is { CompDef: var comp }
            && (comp.RequiredCosmeticTags.Count > 0 || comp.RequiredHorseTags.Count > 0
                || comp.BonusCosmeticTags.Count > 0 || comp.BonusHorseTags.Count > 0);
        Add(others, hasTags ? "dress_up.horse_select.dont_match_tags" : "dress_up.horse_select.no_tags_header");
        ShowCount(fitting.Count, stalls.Count);
    }

    void Add(List<HorseStall> stalls, string header, bool isAlwaysThere = false)
    {
        if (stalls.Count == 0 && !isAlwaysThere) return;
        m_stalls.Add(stalls);
        m_stallListGroupHeaders.Add(header);
    }

    int StallSort(HorseStall a, HorseStall b) => ByHorse(a, b, 0);

    int DressUpStallSort(HorseStall a, HorseStall b) => ByHorse(a, b, CanCompete(b).CompareTo(CanCompete(a)));

    /// <param name="before">A comparison that has precedence over the traits.</param>
    int ByHorse(HorseStall a, HorseStall b, int before)
    {
        if (a.IsEmpty != b.IsEmpty) return a.IsEmpty ? 1 : -1;
        if (before != 0) return before;
        int traits = TraitStallSort(HorseOf(a), HorseOf(b));
        if (traits != 0) return traits;
        int order = a.SortOrder.CompareTo(b.SortOrder);
        return order != 0 ? order : a.ID.CompareTo(b.ID);
    }

    /// <summary>Compares the number of useful traits, then their levels.</summary>
    int TraitStallSort(PlayerHorseModel? a, PlayerHorseModel? b)
    {
        if (a == null || b == null) return 0;
        var (scoresA, scoresB) = (ScoresOf(a), ScoresOf(b));
        if (scoresA.Count != scoresB.Count) return scoresB.Count.CompareTo(scoresA.Count);
        for (int i = scoresA.Count - 1; i >= 0; i--)
            if (scoresA[i] != scoresB[i]) return scoresB[i].CompareTo(scoresA[i]);
        return 0;
    }

    List<int> ScoresOf(PlayerHorseModel horse)
    {
        var scores = new List<int>();
        foreach (var trait in HorseTraitsManager.Instance.GetActiveTraitsForContext(horse, m_traitContext))
            scores.Add(trait.SignatureTrait ? SignatureScore : trait.TraitLevel);
        scores.Sort();
        return scores;
    }

    static bool CanCompete(HorseStall stall) =>
        PlayerHorseManager.Instance.CanHorseBeUsedForGameplay(stall.HorseID) && DressUpCompManager.Instance.CanHorseBeUsed(stall.HorseID);

    static PlayerHorseModel? HorseOf(HorseStall stall) => PlayerHorseManager.HorseCollection.GetOwnedHorse(stall.HorseID);
}
