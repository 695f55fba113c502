using Quorvik.UI;

/// <summary>The heading of the list: how many horses are befriended.</summary>
sealed class ScoutCorralledHorsesScrollGridGroupUI : ScrollGridGroup
{
    public const float Height = 52;

    LocaliseTextBase? m_selectedCountText;

    public static Box Build(ScoutCorralledHorsesScrollGridGroupUI group)
    {
        var text = Ui.Label(Words.Of("scouting_transfer.friends", 0), colour: Palette.InkSoft);
        group.m_selectedCountText = text.Get<LocaliseSmartText>();
        return new("Header", Pin.Along(Side.Top, Height))
        {
            group, new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon("heart", 30), text,
        };
    }

    public void Init(int selectedCount) => m_selectedCountText?.UpdateParameters(selectedCount);
}
