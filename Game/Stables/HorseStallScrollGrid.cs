using Quorvik.Localisation;
using Quorvik.UI;
using static HorseStallsModel;

/// <summary>A grouped list of stalls, shown as cards with the heads of the horses.</summary>
sealed class HorseStallScrollGrid : Component, IGroupedScrollGridProvider
{
    const int Columns = 3;

    static readonly Prefab s_group = Prefab.Of(HorseStallsScrollGridGroupUI.Build),
        s_stall = Prefab.Of(static () => Cascade.Cell(HorseStallScrollGridItemUI.Build())),
        s_vipUpsell = Prefab.Of(StablesStallScrollGridItemVIPUpsellUI.Build);

    readonly List<StallListGroup> m_stallLists = [];
    readonly List<LocalisedValue> m_groupHeaders = [];
    readonly List<HorseStallScrollGridItemUI> m_cards = [];
    GroupedScrollGrid m_scrollGrid = null!;
    bool m_checkDressUpAvailability;
    /// <summary>The number of cards in front of the stalls: 1 with the advertisement, otherwise 0.</summary>
    int m_upsell;

    /// <summary>Raised when another stall was selected.</summary>
    public event Action<HorseStall>? OnStallSelected;
    /// <summary>Raised when the card of the selected stall was pressed again.</summary>
    public event Action? OnSelectedAgain;

    /// <summary>Lists members' stalls. Players who aren't members see an advertisement for them.</summary>
    public bool IsVipStalls { get; init; }
    /// <summary>Marks horses that aren't available at the moment.</summary>
    public bool CheckAvailability { get; init; }
    public HorseStall? CurrentlySelectedStall { get; private set; }

    /// <summary>The stalls of a group, and the number of cards for them.</summary>
    readonly record struct StallListGroup(IReadOnlyList<HorseStall> Stalls, int ListEntryCount);

    public static Box Build(HorseStallScrollGrid stalls)
    {
        var list = ScrollLists.Of(stalls.m_scrollGrid = new()
        {
            ColumnProfiles = [ColumnProfile.Equal(Columns)], CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight, Gap.Tight),
        });
        list.Add(stalls);
        return list;
    }

    public void SetSelectedStall(HorseStall? stall) => CurrentlySelectedStall = stall;

    /// <param name="headers">A heading for each list; null for no headings.</param>
    /// <param name="checkDressUpAvailability">Marks horses that can't take part in the style competition.</param>
    public void Init(IReadOnlyList<IReadOnlyList<HorseStall>> stallLists, IReadOnlyList<LocalisedValue>? headers, HorseStall? currentStall,
        bool checkDressUpAvailability)
    {
        m_checkDressUpAvailability = checkDressUpAvailability;
        CurrentlySelectedStall = currentStall;
        m_groupHeaders.Clear();
        m_groupHeaders.AddRange(headers ?? []);
        int upsell = NeedsVIPUpsell() ? 1 : 0;
        var counts = stallLists.Select(stalls => stalls.Count + upsell);
        bool isSameSize = upsell == m_upsell && counts.SequenceEqual(m_stallLists.Select(list => list.ListEntryCount));
        m_upsell = upsell;
        m_stallLists.Clear();
        foreach (var stalls in stallLists) m_stallLists.Add(new(stalls, stalls.Count + upsell));
        if (isSameSize) m_scrollGrid.RefreshVisibleObjects();
        else m_scrollGrid.ResetAll(resetScrollPosition: false);
    }

    /// <summary>The card of the selected stall; null if it isn't visible in the list.</summary>
    public SceneObject? ChosenCard
    {
        get
        {
            m_cards.Clear();
            Owner.GetAllBelow(m_cards, inactive: false);
            foreach (var card in m_cards)
                if (card.IsOf(CurrentlySelectedStall)) return card.Owner;
            return null;
        }
    }

    public void MoveToIndex(int groupIndex, int stallIndex) =>
        m_scrollGrid.MoveToGroupItemIndex(groupIndex, stallIndex + m_upsell);

    /// <summary>Called by the cards.</summary>
    public void StallOnClick(HorseStall stall)
    {
        if (stall.ID == CurrentlySelectedStall?.ID)
        {
            OnSelectedAgain?.Invoke();
            return;
        }
        CurrentlySelectedStall = stall;
        OnStallSelected?.Invoke(stall);
    }

    public int ScrollGridGroupCount() => m_stallLists.Count;
    public int ScrollGridItemCount(int groupIndex) => m_stallLists[groupIndex].ListEntryCount;
    public Prefab ScrollGridGroupTemplate(int groupIndex) => s_group;
    public Prefab ScrollGridObjectTemplate(int groupIndex, int itemIndex) => IsVIPUpsellItem(itemIndex) ? s_vipUpsell : s_stall;

    public bool TryGetPreferredScrollGridGroupHeaderHeight(int groupIndex, out float height)
    {
        height = 0;
        return groupIndex >= m_groupHeaders.Count;
    }

    public void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) =>
        ((HorseStallsScrollGridGroupUI)group).Init(groupIndex < m_groupHeaders.Count ? m_groupHeaders[groupIndex] : "");

    public void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex)
    {
        if (IsVIPUpsellItem(itemIndex)) return;
        var stall = GetStallForItemIndex(groupIndex, itemIndex);
        ((HorseStallScrollGridItemUI)cell).Init(this, stall, stall.ID == CurrentlySelectedStall?.ID, CheckAvailability,
            m_checkDressUpAvailability);
    }

    protected override void OnCreate() => m_scrollGrid.Provider = this;

    bool NeedsVIPUpsell() => IsVipStalls && !SubscriptionsManager.Instance.IsSubscribed && !HxConsentManager.Instance.IsAgeRestrictedUser;
    bool IsVIPUpsellItem(int itemIndex) => itemIndex < m_upsell;
    HorseStall GetStallForItemIndex(int group, int item) => m_stallLists[group].Stalls[item - m_upsell];
}
