using Quorvik.UI;

/// <summary>Elements that the cards of competitions share.</summary>
static class DressUpCards
{
    public const float Width = 400, Height = 744;
    /// <summary>On narrower screens, the list has fewer columns.</summary>
    const float FullWidth = 1640;
    const int Frame = 8;
    const float PaperHeight = 536, PosterWidth = 324, PosterHeight = PosterWidth * 4 / 3, PosterFrame = 10;

    public static ScrollGrid Grid(out ScrollGrid grid) => grid = new()
    {
        ColumnProfiles = [ColumnProfile.Equal(3), ColumnProfile.Equal(4, FullWidth)], CellSpacing = new(Gap.Base), Padding = Gap.Tight,
        MostWidth = 4 * (Width + Gap.Base) + Gap.Base,
        RowPartialFillAlignment = AScrollGrid.ContentAlignment.Center,
    };

    /// <summary>The photograph for Paper. Until it is taken, the outline of a horse's head is visible.</summary>
    public static PosterUI Poster() =>
        new() { ProfileSize = PortraitSizes.Poster, Placeholder = HorsePicture.Waiting(PosterWidth * 0.4f) };

    /// <summary>The background of the theme, with a photograph and the name.</summary>
    public static Box Paper(PosterUI poster, params ReadOnlySpan<SceneObject> above)
    {
        var pin = Pin.Along(Side.Top, PaperHeight) with { Position = new(0, -Frame), Size = new(-2 * Frame, PaperHeight) };
        var paper = new Box("Picture", pin)
        {
            new LayoutElement { LeaveOut = true }, DressUpCompBGImageUI.Build(Pin.Fill(0)),
            new Box("Photograph", Pin.At(Align.Top, PosterWidth + 2 * PosterFrame, PosterHeight + 2 * PosterFrame, 0, -22))
            {
                Skin.Surface("card"), poster.Placeholder, new Box("Poster", Pin.Fill(PosterFrame)) { poster },
            },
            Name("Name", Pin.Along(Side.Bottom, 56) with { Position = new(0, 6) }),
        };
        foreach (var thing in above) paper.Add(thing);
        return paper;
    }

    /// <summary>Lines of text below the picture.</summary>
    public static Box Words(params ReadOnlySpan<SceneObject?> lines)
    {
        var words = new Box("Words", Pin.Fill(new(Gap.Tight, Gap.Tight, Gap.Tight, PaperHeight + Frame + Gap.Hair)))
        {
            new LayoutElement { LeaveOut = true }, new Column { Spacing = Gap.Hair, Alignment = Align.Centre },
        };
        foreach (var line in lines) words.Add(line);
        return words;
    }

    /// <summary>
    /// A brass border for members' competitions. It is pale and lies inside the card, because a strong line would look like a selection.
    /// </summary>
    public static Box Trim()
    {
        var border = Skin.Ring("card", "chosen");
        border.Alpha = 0.35f;
        return new("Trim", Pin.Fill(6)) { new LayoutElement { LeaveOut = true }, border };
    }

    /// <summary>Competitions for members have their own music.</summary>
    public static AudioManager.MusicTypes MusicOf(bool isForMembers) =>
        isForMembers ? AudioManager.MusicTypes.StyleEventRidingClub : AudioManager.MusicTypes.MainHub;

    public static Box Badge(string icon, string text, string surface = "tip") => new(icon, Pin.Along(Side.Bottom, 44) with
    {
        Position = new(0, 66), Size = new(-2 * Gap.Base, 44),
    })
    {
        new LayoutElement { LeaveOut = true }, Skin.Surface(surface),
        new Row { Padding = new(Gap.Tight, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
        Ui.Icon(icon, 30), Ui.Label(global::Words.Of(text), TextSize.Small, colour: surface == "tip" ? Palette.Cream : null),
    };

    static Box Name(string name, Pin pin)
    {
        var heading = Ui.Heading(global::Words.Of(""), TextSize.Heading, Palette.Cream);
        heading.Name = name;
        heading.Transform.Pin = pin;
        heading.Add(new DressUpCompNameUI(heading.Get<LocaliseSmartText>()!));
        heading.Add(new DressUpCompTextColourUI(heading.Get<ASmartText>()!));
        return heading;
    }
}
