using Quorvik.TreeFlowManager;

/// <summary>All levels of the player's, with her own horses on the pictures.</summary>
sealed class PlayerLevelPopup : ALevelListPopup
{
    readonly PlayerLevelScrollGrid m_scrollGrid = new();
    bool m_isLevelingUp;

    protected override bool IsLevelUpPending => LevelUpManager.Instance.PlayerLevelUpFlowPending;
    protected override int Level => PlayerXPManager.Instance.GetPlayerLevel();
    protected override string FlowName => "PlayerLevelUpFlow";

    [Scene("PlayerLevelPopup")]
    static void Build(Scene scene)
    {
        var list = new PlayerLevelPopup { HeaderStringKey = "ranchlevel.header", MenuFrameState = LevelCard.AroundLists };
        scene.AddPopup(list, LevelCard.List(list.m_scrollGrid.Build(), "PlayerLevelInfoPopup"));
    }

    protected override void RefreshCards() => m_scrollGrid.Refresh();
    protected override void ScrollToLevel(int index) => m_scrollGrid.ScrollToItem(index, 0);
    protected override void LaunchLevelUp() => PlayerLevelLevelUpPopup.Launch();

    protected override Task OnLostFocus(FlowContext context)
    {
        m_isLevelingUp = IsLevelUpPending;
        return base.OnLostFocus(context);
    }

    protected override void RefreshAfterLevelUp()
    {
        bool hasLeveledUp = m_isLevelingUp;
        m_isLevelingUp = false;
        if (!hasLeveledUp || !GameFeatureUnlockManager.TryLaunchGameFeatureUnlockedPopup()) RefreshCards();
    }
}
