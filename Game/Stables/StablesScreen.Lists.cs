using static HorseStallsModel;

/// <summary>Determines which stalls are listed, and in which order.</summary>
sealed partial class StablesScreen
{
    readonly List<HorseStall>[] m_lists = [[], [], []];

    public List<HorseStall> StandardStalls => m_lists[STANDARD_STALLS_ACCORDION_INDEX];
    public List<HorseStall> StoryStalls => m_lists[STORY_STALLS_ACCORDION_INDEX];
    public List<HorseStall> SubsStalls => m_lists[SUBS_STALLS_ACCORDION_INDEX];

    static bool IsMember => SubscriptionsManager.Instance.IsSubscribed;
    /// <summary>Children aren't shown offers for members.</summary>
    static bool HidesMembersStalls => !IsMember && HxConsentManager.Instance.IsAgeRestrictedUser;

    public void RefreshStallLists()
    {
        // New lists are created, as the grids keep a reference to the old ones.
        for (int i = 0; i < m_lists.Length; i++) m_lists[i] = [];
        foreach (var stall in HorseStallManager.Instance.GetStandardStalls(true, true))
            if (!stall.IsSubscriberStall || !stall.IsEmpty || !HidesMembersStalls) ListOf(stall).Add(stall);
        foreach (var list in m_lists) list.Sort(StallSort);
        bool wasThere = m_sections[STORY_STALLS_ACCORDION_INDEX].Active, wereThere = m_sections[SUBS_STALLS_ACCORDION_INDEX].Active;
        m_sections[STORY_STALLS_ACCORDION_INDEX].Active = StoryStalls.Count > 0;
        m_sections[SUBS_STALLS_ACCORDION_INDEX].Active = SubsStalls.Count > 0;
        m_tabs[STANDARD_STALLS_ACCORDION_INDEX].SetInteractable(StoryStalls.Count + SubsStalls.Count > 0);
        bool hasChanged = wasThere != StoryStalls.Count > 0 || wereThere != SubsStalls.Count > 0;
        if (hasChanged && m_accordionMenu.CurrentTabIndex >= 0) m_accordionMenu.Init(STANDARD_STALLS_ACCORDION_INDEX);
    }

    List<HorseStall> ListOf(HorseStall stall) =>
        stall.IsStoryStall ? StoryStalls : stall.IsSubscriberStall ? SubsStalls : StandardStalls;

    void ShowCounts()
    {
        var stalls = HorseStallManager.Instance;
        int free = stalls.GetNumAvailableEmptyStandardStalls(HorseStallType.Standard, false),
            freeOfMembers = HidesMembersStalls ? 0 : stalls.GetNumAvailableEmptyStandardStalls(HorseStallType.StandardSubscriber, true);
        m_headers[STANDARD_STALLS_ACCORDION_INDEX].Init(StandardStalls.Count - free, StandardStalls.Count, false, false);
        m_headers[STORY_STALLS_ACCORDION_INDEX].Init(StoryStalls.Count, StoryStalls.Count, false, onlyOccupiedCount: true);
        m_headers[SUBS_STALLS_ACCORDION_INDEX].Init(SubsStalls.Count - freeOfMembers, SubsStalls.Count, !IsMember, false);
    }

    /// <summary>
    /// Sort order: stalls with a horse before empty ones, and horses with a trait that can be improved before the others.
    /// </summary>
    int StallSort(HorseStall a, HorseStall b)
    {
        if (a.IsEmpty != b.IsEmpty) return a.IsEmpty ? 1 : -1;
        if (!a.IsEmpty)
        {
            var (readyA, readyB) = (ReadinessOf(a.HorseID), ReadinessOf(b.HorseID));
            if (readyA != readyB) return readyB.CompareTo(readyA);
        }
        int order = a.SortOrder.CompareTo(b.SortOrder);
        return order != 0 ? order : a.ID.CompareTo(b.ID);
    }

    /// <summary>Returns 2 if a trait of the horse can be improved now, 1 if only the item for it is missing, otherwise 0.</summary>
    static int ReadinessOf(long horseID)
    {
        int readiness = 0;
        if (PlayerHorseManager.HorseCollection.GetHorse(horseID) is not { } horse) return readiness;
        foreach (var trait in horse.Traits)
        {
            HorseTraitsManager.Instance.ShouldTraitBadgeForLevelUp(trait, out bool withItem, out bool withoutItem);
            readiness = Math.Max(readiness, withItem ? 2 : withoutItem ? 1 : 0);
        }
        return readiness;
    }
}
