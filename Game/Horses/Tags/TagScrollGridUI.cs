using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>A scrolling grid of tags, for example those of a cosmetic.</summary>
class TagScrollGridUI : Component, IScrollGridProvider, IInformationView<ICosmeticDef>
{
    static readonly Prefab s_cell = Prefab.Of(HorseTagScrollGridItem.Build);

    readonly List<TagDef> m_tags = [];

    public required ScrollGrid ScrollGrid { get; init; }
    public bool UseStoryObjectiveColours { get; init; }
    public RequiredAction RescueHorseObjectiveActionForUIContext { get; init; }
    protected IReadOnlyList<TagDef> Tags => m_tags;

    public void Show(ICosmeticDef cosmetic) => Init(TagManager.GetTags(cosmetic.Tags));

    public void Init(IReadOnlyList<TagDef> tags)
    {
        bool isAsMany = tags.Count == m_tags.Count;
        m_tags.Clear();
        m_tags.AddRange(tags);
        if (isAsMany) Refresh();
        else ScrollGrid.ResetAll(resetScrollPosition: true);
    }

    public void Refresh() => ScrollGrid.RefreshVisibleObjects();

    int IScrollGridProvider.ScrollGridItemCount() => m_tags.Count;
    Prefab IScrollGridProvider.ScrollGridTemplate(int itemIndex) => ScrollGridPrefab(itemIndex);
    void IScrollGridProvider.UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) => UpdateScrollGridObject(cell, itemIndex);

    protected virtual Prefab ScrollGridPrefab(int itemIndex) => s_cell;
    protected virtual void UpdateScrollGridObject(ScrollGridObject view, int itemIndex) =>
        ((HorseTagScrollGridItem)view).Init(m_tags[itemIndex], UseStoryObjectiveColours, RescueHorseObjectiveActionForUIContext);

    protected override void OnCreate() => ScrollGrid.Provider = this;
}
