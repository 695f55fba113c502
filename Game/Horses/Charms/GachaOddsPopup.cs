using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Lists the probabilities of all looks and traits of wild horses with the selected charms, highest first.</summary>
sealed class GachaOddsPopup : HxWindow<GachaOddsPopup.ContextData>, IGroupedScrollGridProvider
{
    const int Columns = 2, MostCharms = 2;
    const float ListHeight = 600, CharmSize = 72;

    static readonly Prefab s_group = Prefab.Of(GachaOddsScrollGridGroupUI.Build), s_chance = Prefab.Of(GachaOddsScrollGridItemUI.Build);

    readonly GroupedScrollGrid m_scrollGrid = new()
    {
        ColumnProfiles = [ColumnProfile.Equal(Columns)], CellSpacing = new(Gap.Base, Gap.Hair), Padding = new(Gap.Tight, Gap.Tight),
    };
    readonly Box m_modifiersUI = new("Charms", active: false) { new Row { Spacing = Gap.Roomy, Alignment = Align.Centre } };
    readonly Box[] m_modifierUI = new Box[MostCharms];
    readonly GachaModifierComposite[] m_modifierComposites = new GachaModifierComposite[MostCharms];
    /// <summary>One array for each group.</summary>
    (IHorseGachaElement Element, float Chance)[][] m_sorted = [];

    GachaOddsPopup()
    {
        for (int i = 0; i < MostCharms; i++)
        {
            var name = Ui.Label(Words.Of(""));
            m_modifiersUI.Add(m_modifierUI[i] = new("Charm")
            {
                (m_modifierComposites[i] = new()), new GachaModifierNameUI(name.Get<LocaliseSmartText>()!),
                new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, GachaModifierItemIconUI.Build(CharmSize), name,
            });
        }
    }

    public sealed record ContextData(IReadOnlyList<GachaModifier> GachaModifiers);

    [Scene("GachaOddsPopup")]
    static void Build(Scene scene)
    {
        var popup = new GachaOddsPopup();
        scene.AddPopup(popup, Ui.Popup(Words.Of("scouting_odds.title"),
        [
            popup.m_modifiersUI,
            new Box("Chances") { new LayoutElement { Min = new(-1, ListHeight), Flexible = new(1, -1) },
                ScrollLists.Of(popup.m_scrollGrid) },
        ], [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back")], Ui.Wide));
    }

    [Tour("GachaOddsPopup")]
    static object Charms() => new ContextData([BalancingManager.Get<GachaModifierTable>().Get("charm_mist")!]);

    public static void Launch(IReadOnlyList<GachaModifier> gachaModifiers) =>
        FlowManager.Instance.TriggerWithContext("GachaOddsPopup", new ContextData(gachaModifiers));

    public int ScrollGridGroupCount() => (int)HorseGachaElementType.NumTypes;
    public int ScrollGridItemCount(int groupIndex) =>
        groupIndex < m_sorted.Length ? m_sorted[groupIndex].Length : 0;
    public Prefab ScrollGridGroupTemplate(int groupIndex) => s_group;
    public Prefab ScrollGridObjectTemplate(int groupIndex, int itemIndex) => s_chance;
    public void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) =>
        ((GachaOddsScrollGridGroupUI)group).Init((HorseGachaElementType)groupIndex);

    public void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex)
    {
        var (element, chance) = m_sorted[groupIndex][itemIndex];
        ((GachaOddsScrollGridItemUI)cell).Init(element, chance);
    }

    protected override void OnCreate() => m_scrollGrid.Provider = this;

    protected override Task Fill(ContextData context)
    {
        var odds = HorseGachaManager.Instance.GetGachaOdds(context.GachaModifiers, ClosetXPManager.Instance.GetClosetLevel());
        m_sorted = [.. Enumerable.Range(0, (int)HorseGachaElementType.NumTypes).Select(type =>
            odds.GetElementOdds((HorseGachaElementType)type) is not { } group ? []
                : group.Elements.Zip(group.PercentageChances).OrderByDescending(static one => one.Second).ToArray())];
        m_scrollGrid.ResetAll(resetScrollPosition: true);
        m_modifiersUI.Active = context.GachaModifiers.Count > 0;
        for (int i = 0; i < MostCharms; i++)
        {
            m_modifierUI[i].Active = i < context.GachaModifiers.Count;
            if (m_modifierUI[i].Active) m_modifierComposites[i].Show(context.GachaModifiers[i]);
        }
        return Task.CompletedTask;
    }
}
