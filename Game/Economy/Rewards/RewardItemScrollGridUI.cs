using Quorvik.UI;

/// <summary>A scrolling grid of reward cards. The cards lie face down and are turned over one by one.</summary>
sealed class RewardItemScrollGridUI : Component, IInformationView<RewardItemList>, IScrollGridProvider
{
    const int Columns = 5, RowsInView = 2;
    /// <summary>Space for labels and crowns that extend above the first row, and for the soft mask at the ends of the list.</summary>
    const float RoomAbove = 36;

    static readonly Prefab s_rewardItemPrefab = Prefab.Of(RewardItemUI.Build);

    ScrollGrid m_scrollGrid = null!;
    LayoutElement m_room = null!;
    RewardItemList? m_rewardList;
    int m_skipAnimUpToIndex = -1;
    bool m_isDealing;
    int m_columns, m_rowsInView, m_shownCount;

    /// <summary>The height fits the cards, up to a number of rows.</summary>
    public static Box Build(out RewardItemScrollGridUI grid, int columns = Columns, int rowsInView = RowsInView)
    {
        grid = new() { m_columns = columns, m_rowsInView = rowsInView };
        var list = ScrollLists.Of(grid.m_scrollGrid = new()
        {
            ColumnProfiles = RewardItemUI.Columns(columns, Gap.Base), CellSpacing = new(Gap.Base),
            MostWidth = columns * (RewardItemUI.Width + Gap.Base) + 2 * Gap.Wide + ScrollLists.BarRoom,
            // The left padding is as wide as the scroll bar on the right, so that the cards are centred.
            Padding = new(Gap.Base + ScrollLists.BarRoom, Gap.Base, Gap.Base, RoomAbove),
            RowPartialFillAlignment = AScrollGrid.ContentAlignment.Center,
        });
        list.Add(grid);
        list.Add(grid.m_room = new());
        return list;
    }

    public void Show(RewardItemList rewardList)
    {
        int count = rewardList.Rewards.Count;
        // When only the language has changed, the cards keep their state.
        m_isDealing |= rewardList != m_rewardList || count > m_shownCount;
        (m_rewardList, m_shownCount) = (rewardList, count);
        int rows = Math.Clamp((count + m_columns - 1) / m_columns, 1, m_rowsInView);
        int columns = Math.Clamp(count, 1, m_columns);
        m_room.Preferred = new(columns * (RewardItemUI.Width + Gap.Base) + Gap.Wide + 2 * ScrollLists.BarRoom,
            rows * (RewardItemUI.Height + Gap.Base) + RoomAbove);
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: true);
    }

    /// <summary>Turns over the visible cards. Cards that are scrolled into view later are face up at once.</summary>
    /// <param name="delayTimes">In seconds, for each visible card. The last value applies to all further cards.</param>
    public async Task AnimateRewardItemsIn(IReadOnlyList<float> delayTimes)
    {
        if (ScrollGridItemCount() == 0) return;
        await Loop.Until(() => m_scrollGrid.IsInitialised && m_scrollGrid.LastVisibleObjIndex < ScrollGridItemCount(), DestroyToken);
        m_isDealing = false;
        if (delayTimes.Count == 0) return;
        int first = m_scrollGrid.FirstVisibleObjIndex;
        for (int i = first; i <= m_scrollGrid.LastVisibleObjIndex; i++)
            if (i >= m_skipAnimUpToIndex) CardAt(i)?.PlayTweenDelayed(delayTimes[Math.Min(i - first, delayTimes.Count - 1)]);
    }

    public void SkipTweenAnimation()
    {
        m_isDealing = false;
        foreach (var card in VisibleCards()) card.SkipTween();
    }

    /// <summary>Cards before this index are face up from the beginning.</summary>
    public void SkipAnimsUpToIndex(int index) => m_skipAnimUpToIndex = index;

    public IEnumerable<RewardItemUI> VisibleCards()
    {
        for (int i = m_scrollGrid.FirstVisibleObjIndex; i <= m_scrollGrid.LastVisibleObjIndex; i++)
            if (CardAt(i) is { } card) yield return card;
    }

    public int ScrollGridItemCount() => m_rewardList?.Rewards.Count ?? 0;
    public Prefab ScrollGridTemplate(int itemIndex) => s_rewardItemPrefab;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        var card = (RewardItemUI)cell;
        card.Show(m_rewardList!.Rewards[itemIndex]);
        if (m_isDealing && itemIndex >= m_skipAnimUpToIndex) card.TurnDown();
        else card.SkipTween();
    }

    RewardItemUI? CardAt(int index) => m_scrollGrid.GetVisibleObjectAtIndex(index) as RewardItemUI;
}
