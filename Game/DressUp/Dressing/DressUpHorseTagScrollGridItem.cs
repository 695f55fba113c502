using Quorvik.UI;

/// <summary>A tag of the competition and how often it is met; pressed, it leaves only what has it.</summary>
sealed class DressUpHorseTagScrollGridItem : ScrollGridObject
{
    const float Width = 190, Height = 46;
    const string TagsMatchedMasterColourKey = "mossLight";
    const string NoTagsMatchedMasterColourKey = "oat";

    readonly Box m_selectedUI = new("Chosen", active: false) { new LayoutElement { LeaveOut = true }, Skin.Ring("row", "chosen") };
    MasterColourUIGraphic m_masterColours = null!;
    DressUpTagUI m_tagUI = null!;
    DressUpCompDressUpScreen? m_dressUpScreen;
    TagDef? m_tag;

    public static SceneObject Build()
    {
        var item = new DressUpHorseTagScrollGridItem { HorizontalAnchor = Anchor.ExpandSize };
        var chip = DressUpTagUI.Build(out item.m_tagUI);
        item.m_masterColours = chip.Get<MasterColourUIGraphic>()!;
        return new Box("Tag cell", Pin.At(Align.Centre, Width, Height))
        {
            item, new Row { Alignment = Align.Centre }, chip, item.m_selectedUI, new Image { Colour = Colour.Clear },
            new Button { Clicked = item.OnClick },
        };
    }

    /// <param name="matchingTagCount">How many pieces have it, and the horse.</param>
    public void Init(TagDef tag, int matchingTagCount, bool selected, DressUpCompDressUpScreen? dressUpScreen)
    {
        (m_tag, m_dressUpScreen) = (tag, dressUpScreen);
        Owner.Name = $"Tag {tag.TagID}";
        m_selectedUI.Active = selected;
        m_tagUI.Init(tag, matchingTagCount);
        m_masterColours.SetColour(matchingTagCount >= 1 ? TagsMatchedMasterColourKey : NoTagsMatchedMasterColourKey, 1);
    }

    void OnClick()
    {
        if (m_tag != null) m_dressUpScreen?.TagOnClick(m_tag);
    }
}
