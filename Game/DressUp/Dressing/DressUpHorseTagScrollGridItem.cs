/// <summary>A tag of the competition, as an entry of a list.</summary>
sealed class DressUpHorseTagScrollGridItem : AMatchingTagScrollGridItem
{
    DressUpHorseTagScrollGridItem(Box chip, DressUpTagUI tag) : base(chip, tag) { }

    public static SceneObject Build() => new DressUpHorseTagScrollGridItem(DressUpTagUI.Build(out DressUpTagUI tag), tag).Cell();
}
