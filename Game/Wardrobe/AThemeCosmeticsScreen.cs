/// <summary>
/// Base class of the dressing screens for style shows and for races with a theme. Pressing one of the wanted tags lists only cosmetics with
/// this tag.
/// </summary>
abstract class AThemeCosmeticsScreen : ASelectCosmeticsScreen
{
    protected readonly Box m_currentTagFilterUI;
    readonly TagUI m_currentTagFilterTagUI;

    protected AThemeCosmeticsScreen(TackRoom room) : base(room) => m_currentTagFilterUI = DressingParts.FilterNote(
        ClearCurrentTagOnClick, Ui.Text(Words.Of("dress_up.filter.only"), TextSize.Small), TagUI.Build(out m_currentTagFilterTagUI));

    /// <summary>Only cosmetics with this tag are listed; null for all. Tags of the horse itself don't filter the list.</summary>
    public TagDef? CurrentFilterTag { get; protected set; }

    /// <summary>Pressing the current tag again removes the filter.</summary>
    public void TagOnClick(TagDef tag)
    {
        var previous = CurrentFilterTag;
        CurrentFilterTag = previous?.TagID == tag.TagID ? null : tag;
        RefreshUI();
        if (IsOfCosmetics(previous) || IsOfCosmetics(CurrentFilterTag)) CurrentCosmeticsUI.RefreshUI(true, false);
    }

    public void ClearCurrentTagOnClick()
    {
        if (CurrentFilterTag is { } tag) TagOnClick(tag);
    }

    /// <summary>Updates everything except the list of cosmetics.</summary>
    public abstract void RefreshUI();

    protected void RefreshCurrentTagFilterUI()
    {
        bool isShown = IsOfCosmetics(CurrentFilterTag);
        m_currentTagFilterUI.Active = isShown;
        if (isShown) m_currentTagFilterTagUI.Init(CurrentFilterTag!, false, RescueHorseWithTagsObjective.RequiredAction.Undefined);
    }

    static bool IsOfCosmetics(TagDef? tag) => tag != null && !TagManager.IsHorseVisualTag(tag.TagID);
}
