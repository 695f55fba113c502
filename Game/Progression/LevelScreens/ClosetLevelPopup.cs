/// <summary>All levels of the wardrobe, and the horses that each brings into the valley.</summary>
sealed class ClosetLevelPopup : ALevelListPopup
{
    readonly ClosetLevelScrollGrid m_scrollGrid = new();

    protected override bool IsLevelUpPending => LevelUpManager.Instance.ClosetLevelUpFlowPending;
    protected override int Level => ClosetXPManager.Instance.GetClosetLevel();
    protected override string FlowName => "ClosetLevelUpFlow";

    [Scene("ClosetLevelPopup")]
    static void Build(Scene scene)
    {
        var list = new ClosetLevelPopup { HeaderStringKey = "closet_level.header", MenuFrameState = LevelCard.AroundLists };
        scene.AddPopup(list, LevelCard.List(list.m_scrollGrid.Build(), "ClosetLevelInfoPopup"));
    }

    protected override void RefreshCards() => m_scrollGrid.Refresh();
    protected override void ScrollToLevel(int index) => m_scrollGrid.ScrollToItem(index, 0);
    protected override void LaunchLevelUp() => ClosetLevelLevelUpPopup.Launch();
}
