using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Lists the cosmetics that match each tag of the competition.</summary>
sealed class DressUpCompResultsBreakdownPopup : HxWindow<DressUpCompResultsBreakdownPopup.ContextData>, IScrollGridProvider
{
    static readonly Prefab s_scrollGridPrefab = Prefab.Of(DressUpResultsTagBreakdownScrollGridItemUI.Build);

    readonly ScrollGrid m_scrollGrid = new()
    {
        ColumnProfiles = [ColumnProfile.Equal(1)], CellSpacing = new(Gap.Tight), Padding = Gap.Tight,
    };
    readonly List<string> m_tags = [];
    readonly LayoutElement m_room = new();
    PlayerHorseModel? m_horse;

    public readonly record struct ContextData(DressUpCompsModel.SubmittedDressUpComp SubmittedComp);

    public static void Launch(DressUpCompsModel.SubmittedDressUpComp submittedComp) =>
        FlowManager.Instance.TriggerWithContext("DressUpCompResultsBreakdownPopup", new ContextData(submittedComp));

    [Scene("DressUpCompResultsBreakdownPopup")]
    static void Build(Scene scene)
    {
        var popup = new DressUpCompResultsBreakdownPopup();
        var list = ScrollLists.Of(popup.m_scrollGrid);
        list.Add(popup.m_room);
        scene.AddPopup(popup, Ui.Popup(Words.Of("dress_up.results_breakdown.title"), [list],
            [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")], Ui.Wide));
    }

    [Tour("DressUpCompResultsBreakdownPopup")]
    static object Pair() => DressUpCompResultsScreen.Show("country_pair_late", entry => new ContextData(entry));

    public int ScrollGridItemCount() => m_tags.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => s_scrollGridPrefab;
    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) =>
        ((DressUpResultsTagBreakdownScrollGridItemUI)cell).Init(m_tags[itemIndex], Context.SubmittedComp, m_horse);

    protected override Task Fill(ContextData context)
    {
        m_horse = DressUpCompManager.Instance.GetHorseModelFromSubmittedComp(context.SubmittedComp);
        m_tags.Clear();
        if (BalancingManager.Get<DressUpCompDefTable>().Get(context.SubmittedComp.CompID) is { } comp)
            m_tags.AddRange([.. comp.RequiredCosmeticTags, .. comp.RequiredHorseTags, .. comp.BonusCosmeticTags, .. comp.BonusHorseTags]);
        m_room.Preferred = new(Ui.Wide, MathF.Min(Ui.Tall,
            m_tags.Count * (DressUpResultsTagBreakdownScrollGridItemUI.Height + Gap.Tight) + 2 * Gap.Tight));
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: true);
        return Task.CompletedTask;
    }
}
