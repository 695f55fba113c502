using Quorvik.UI;

/// <summary>A tag of the competition, as an entry of a list.</summary>
sealed class DressUpHorseTagScrollGridItem : AMatchingTagScrollGridItem
{
    DressUpCompDressUpScreen? m_dressUpScreen;

    DressUpHorseTagScrollGridItem(Box chip, DressUpTagUI tag) : base(chip, tag) { }

    public static SceneObject Build() => new DressUpHorseTagScrollGridItem(DressUpTagUI.Build(out DressUpTagUI tag), tag).Cell();

    public void Init(TagDef tag, int matchingTagCount, bool selected, DressUpCompDressUpScreen? dressUpScreen)
    {
        m_dressUpScreen = dressUpScreen;
        Show(tag, matchingTagCount, selected);
    }

    public override void ButtonOnClick()
    {
        if (Tag != null) m_dressUpScreen?.TagOnClick(Tag);
    }
}
