/// <summary>The story and the errands of the day each have a sign and a colour, wherever they are seen.</summary>
/// <param name="Fill">Of bars.</param>
sealed record MissionLook(string Icon, string TitleKey, string Fill, Colour Colour)
{
    public static readonly MissionLook
        Story = new("book", "missions.story", "lake", Palette.LakeLight),
        Daily = new("missions", "missions.daily", "brass", Palette.BrassLight);

    public static MissionLook Of(APlayerTaskMissionObjective task) => task.Storyline.Length > 0 ? Story : Daily;

    /// <summary>On a plate over the valley.</summary>
    public Box Heading() => new("Heading")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Left },
        new Box("Sign")
        {
            new LayoutElement { Preferred = new(26) }, Skin.Picture(Skin.LineIcon(Icon), Colour),
        },
        Ui.Label(Words.Of(TitleKey), TextSize.Small, Align.Left, Colour),
    };
}
