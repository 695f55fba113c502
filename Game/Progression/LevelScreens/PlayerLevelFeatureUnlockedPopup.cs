using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Shows the features that were unlocked, after the level-up screen.</summary>
sealed class PlayerLevelFeatureUnlockedPopup : HxWindow
{
    const string SINGLE_HEADER_KEY = "ranchlevel.reward.popup.new_game_mode_singular.heading",
        PLURAL_HEADER_KEY = "ranchlevel.reward.popup.new_game_mode.heading";

    readonly Box m_headerText = Ui.PopupTitle(Words.Of(SINGLE_HEADER_KEY));
    readonly GameFeatureUnlockedScrollGrid m_gameFeatureScrollGrid = new();
    GameFeatureUnlockedCardUI m_gameFeatureUnlockedCardUI = null!;
    Box m_grid = null!;

    [Scene("PlayerLevelFeatureUnlockedPopup")]
    static void Build(Scene scene)
    {
        var popup = new PlayerLevelFeatureUnlockedPopup { OnLoadStab = UiSounds.Open };
        var single = GameFeatureUnlockedCardUI.Build();
        popup.m_gameFeatureUnlockedCardUI = single.Get<GameFeatureUnlockedCardUI>()!;
        scene.AddPopup(popup, Ui.Popup(popup.m_headerText, [single, popup.m_grid = popup.m_gameFeatureScrollGrid.Build()], [], 900));
    }

    [Tour("PlayerLevelFeatureUnlockedPopup")]
    static object? TwoFeatures()
    {
        GameFeatureUnlockManager.Instance.AddRecentlyUnlockedFeatures([GameFeature.Wardrobe, GameFeature.TimeTrials]);
        return null;
    }

    protected override bool IsForReading => true;

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        var features = GameFeatureUnlockManager.Instance.RecentlyUnlockedFeatures;
        bool isSingle = features.Count == 1;
        m_grid.Active = !isSingle;
        m_gameFeatureUnlockedCardUI.Owner.Active = isSingle;
        if (isSingle) m_gameFeatureUnlockedCardUI.Init(features[0]);
        else m_gameFeatureScrollGrid.Init(features);
        m_headerText.Get<LocaliseSmartText>()!.Key = isSingle ? SINGLE_HEADER_KEY : PLURAL_HEADER_KEY;
    }

    protected override Task OnHide(FlowContext context)
    {
        GameFeatureUnlockManager.Instance.ClearRecentlyUnlockedFeatures();
        return base.OnHide(context);
    }
}

/// <summary>Shows several unlocked features side by side.</summary>
sealed class GameFeatureUnlockedScrollGrid : IScrollGridProvider
{
    static readonly Prefab s_card = Prefab.Of(GameFeatureUnlockedCardUI.Build);

    readonly ScrollGrid m_scrollGrid = new()
    {
        IsHorizontal = true, CellSpacing = new(Gap.Base), Padding = Gap.Tight, ContentScrollAlignment = AScrollGrid.ContentAlignment.Center,
    };
    IReadOnlyList<GameFeature> m_unlockedGameFeatures = [];

    public Box Build()
    {
        var list = ScrollLists.Of(m_scrollGrid);
        list.Add(new LayoutElement { Preferred = new(840, RewardItemUI.Height + 130) });
        return list;
    }

    public void Init(IReadOnlyList<GameFeature> features)
    {
        m_unlockedGameFeatures = features;
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: true);
    }

    public int ScrollGridItemCount() => m_unlockedGameFeatures.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => s_card;
    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) =>
        ((GameFeatureUnlockedCardUI)cell).Init(m_unlockedGameFeatures[itemIndex]);
}
