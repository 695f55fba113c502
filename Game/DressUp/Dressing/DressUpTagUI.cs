/// <summary>A tag that the competition asks for.</summary>
sealed class DressUpTagUI : MatchingTagUI
{
    public static Box Build(out DressUpTagUI tag) => (tag = new()).CountedChip();
}
