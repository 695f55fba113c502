using Quorvik.UI;

/// <summary>A wanted tag with the number of matches. Pressing it filters the list of the dressing screen.</summary>
abstract class AMatchingTagScrollGridItem : ScrollGridObject
{
    const float Width = 190, Height = 46;
    const string TagsMatchedMasterColour = "mossLight", NoTagsMatchedMasterColour = "oat";

    readonly Box m_selectedUI = new("Chosen", active: false) { new LayoutElement { LeaveOut = true }, Skin.Ring("row", "chosen") };
    readonly MasterColourUIGraphic m_masterColours;
    readonly MatchingTagUI m_tagUI;
    readonly Box m_chip;
    TagDef? m_tag;
    AThemeCosmeticsScreen? m_screen;

    protected AMatchingTagScrollGridItem(Box chip, MatchingTagUI tag)
    {
        HorizontalAnchor = Anchor.ExpandSize;
        (m_chip, m_tagUI, m_masterColours) = (chip, tag, chip.Get<MasterColourUIGraphic>()!);
    }

    protected Box Cell() => new("Tag cell", Pin.At(Align.Centre, Width, Height))
    {
        this, new Row { Alignment = Align.Centre }, m_chip, m_selectedUI,
        new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Row, Clicked = ButtonOnClick },
    };

    /// <param name="matchingTagCount">The number of cosmetics with the tag, plus one if the horse has it.</param>
    /// <param name="screen">Null where the tags are only displayed.</param>
    public void Init(TagDef tag, int matchingTagCount, bool isSelected, AThemeCosmeticsScreen? screen)
    {
        (m_tag, m_screen) = (tag, screen);
        Owner.Name = $"Tag {tag.TagID}";
        m_selectedUI.Active = isSelected;
        m_tagUI.Init(tag, matchingTagCount);
        m_masterColours.SetColour(matchingTagCount >= 1 ? TagsMatchedMasterColour : NoTagsMatchedMasterColour, 1);
    }

    public void ButtonOnClick()
    {
        if (m_tag != null) m_screen?.TagOnClick(m_tag);
    }
}
