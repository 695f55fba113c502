/// <summary>The icon and the colours for the story and for daily missions.</summary>
/// <param name="Fill">The colour of progress bars.</param>
sealed record MissionLook(string Icon, string TitleKey, string Fill, Colour Colour)
{
    public static readonly MissionLook
        Story = new("book", "missions.story", "lake", Palette.LakeLight),
        Daily = new("missions", "missions.daily", "brass", Palette.BrassLight);

    public static MissionLook Of(APlayerTaskMissionObjective task) => task.Storyline.Length > 0 ? Story : Daily;

    /// <summary>A heading for panels in the HUD.</summary>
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
