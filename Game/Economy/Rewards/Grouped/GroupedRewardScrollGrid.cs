using Quorvik.UI;

/// <summary>Lists the rewards of a new level in groups with headings: cards, and unlocked features, chapters and places.</summary>
sealed class GroupedRewardScrollGrid : Component, IGroupedScrollGridProvider
{
    const int Columns = 5, GroupRoom = 12;

    static readonly Prefab
        s_scrollGridGroupUIPrefab = Prefab.Of(RewardsScrollGridGroupUI.Build), s_rewardItemUIPrefab = Prefab.Of(RewardItemUI.Build),
        s_tradeDefUIPrefab = Prefab.Of(RewardItemUI.BuildForTrade), s_rewardFeatureUIPrefab = Prefab.Of(RewardFeatureUI.Build),
        s_rewardChapterUIPrefab = Prefab.Of(RewardChapterUI.Build), s_rewardLocationUIPrefab = Prefab.Of(RewardLocationUI.Build),
        s_nothing = Prefab.Of(static () => new Box("Nothing", Pin.At(Align.Centre, 0, 0)) { new ScrollGridObject() });

    IReadOnlyList<RewardGroup> m_rewardGroups = [];

    /// <summary>The groups; their numbers are part of the text keys.</summary>
    public enum RewardCategory
    {
        AvailableToBuy = 1, Available, HorseCosmeticsAvailableInCloset, Earned, GameModeUnlocked, ChapterUnlocked, LocationUnlocked,
        TradeDefsEarned, AvatarCosmeticsAvailableInCloset = 10,
    }

    public GroupedScrollGrid ScrollGrid { get; } = new()
    {
        ColumnProfiles = RewardItemUI.Columns(Columns, GroupRoom), CellSpacing = new(GroupRoom),
        // Padding for the soft mask at both ends of the list.
        Padding = new(0, 16), GroupPadding = GroupRoom, GroupSpacing = Gap.Base,
        RowPartialFillAlignment = AScrollGrid.ContentAlignment.Center,
    };

    /// <summary>A group of entries.</summary>
    public readonly record struct RewardGroup(RewardCategory RewardCategory, bool ShowGroupHeader)
    {
        public List<ScrollEntry> Rewards { get; } = [];
    }

    /// <summary>An entry: a reward, a feature of the game, a chapter of the story, or a place.</summary>
    public readonly record struct ScrollEntry
    {
        public ScrollEntry(RewardItem rewardItem) => RewardItem = rewardItem;
        public ScrollEntry(GameFeature featureID) => FeatureID = featureID;
        public ScrollEntry(int chapterIndex) => ChapterIndex = chapterIndex;
        public ScrollEntry(string locationID) => LocationID = locationID;

        public RewardItem? RewardItem { get; }
        public GameFeature FeatureID { get; } = GameFeature.Undefined;
        public int ChapterIndex { get; } = -1;
        public string LocationID { get; } = "";
    }

    /// <summary>Builds a list that fills the available space.</summary>
    public static Box Build(out GroupedRewardScrollGrid rewards)
    {
        rewards = new();
        var list = ScrollLists.Of(rewards.ScrollGrid);
        list.Add(rewards);
        return list;
    }

    public void Init(IReadOnlyList<RewardGroup> rewardGroups)
    {
        m_rewardGroups = rewardGroups;
        ScrollGrid.ResetAll(resetScrollPosition: true);
    }

    public int ScrollGridGroupCount() => m_rewardGroups.Count;
    public int ScrollGridItemCount(int groupIndex) => m_rewardGroups[groupIndex].Rewards.Count;
    public Prefab ScrollGridGroupTemplate(int groupIndex) => s_scrollGridGroupUIPrefab;

    public bool TryGetPreferredScrollGridGroupHeaderHeight(int groupIndex, out float height)
    {
        height = 0;
        return !m_rewardGroups[groupIndex].ShowGroupHeader;
    }

    public Prefab ScrollGridObjectTemplate(int groupIndex, int itemIndex)
    {
        var entry = m_rewardGroups[groupIndex].Rewards[itemIndex];
        if (entry.RewardItem is { } reward) return IsTradeDef(reward) ? s_tradeDefUIPrefab : s_rewardItemUIPrefab;
        if (entry.FeatureID != GameFeature.Undefined) return s_rewardFeatureUIPrefab;
        if (entry.ChapterIndex > 0) return s_rewardChapterUIPrefab;
        return entry.LocationID.Length > 0 ? s_rewardLocationUIPrefab : s_nothing;
    }

    public void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) =>
        ((RewardsScrollGridGroupUI)group).Init(m_rewardGroups[groupIndex].ShowGroupHeader, m_rewardGroups[groupIndex].RewardCategory);

    public void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex)
    {
        var entry = m_rewardGroups[groupIndex].Rewards[itemIndex];
        switch (cell)
        {
            case RewardItemUI card:
                card.Show(entry.RewardItem!);
                card.SkipTween();
                break;
            case RewardFeatureUI feature:
                feature.Init(entry.FeatureID);
                break;
            case RewardChapterUI chapter:
                chapter.Init(entry.ChapterIndex);
                break;
            case RewardLocationUI location:
                location.Init(entry.LocationID);
                break;
        }
    }

    protected override void OnCreate() => ScrollGrid.Provider = this;

    static bool IsTradeDef(RewardItem reward) => BalancingManager.Get<ItemTable>().TryGet(reward.ItemID, out var item)
        && TagManager.IsTagOfType(item.Tag, TagManager.TAG_TRADE_DEF_ITEM);
}
