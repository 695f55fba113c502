using Quorvik.UI;

/// <summary>The line from a card to the next one, with a symbol and the required XP.</summary>
sealed class LevelConnector
{
    /// <summary>The space that it needs below the card.</summary>
    public const float Height = 92;
    const float Thick = 16, SignSize = 48;
    /// <summary>From one symbol to the next, slightly extended below both.</summary>
    const float Length = LevelCard.Spacing - SignSize + 6;

    /// <param name="icon">The icon of the XP.</param>
    public LevelConnector(string icon)
    {
        var figures = Ui.Label("", TextSize.Small, colour: Palette.Cream);
        XPNeeded = figures.Get<ASmartText>()!;
        Box = new("Way", Pin.Along(Side.Bottom, Height))
        {
            new Box("Bar", Pin.Along(Side.Top, Thick) with
            {
                Position = new((LevelCard.Width + LevelCard.Spacing) / 2, -Gap.Base), Size = new(Length, Thick),
            })
            {
                Skin.Surface("groove"), new Box("Fill") { Skin.Surface("bar", "brass"), Fill, new MirrorForRtl() },
            }.As(out var bar),
            new Box("Sign", Pin.At(Align.Top, SignSize, SignSize, 0, -4))
            {
                Sign("lock", Palette.CreamSoft).As(out var future), Sign("tick", Palette.BrassLight).As(out var reached),
                Sign("star", Palette.BrassLight).As(out var next),
            },
            new Box("Needed", Pin.Along(Side.Bottom, 36))
            {
                new Row { Alignment = Align.Centre },
                new Box("XP")
                {
                    Skin.Surface("chip"), new Row { Padding = new(Gap.Base, Gap.Hair), Spacing = Gap.Hair, Alignment = Align.Centre },
                    XPSign(icon, 24).As(out var xpIcon),
                    figures,
                },
            },
        };
        (Bar, Future, Reached, Next, XPIcon) = (bar, future, reached, next, xpIcon);
    }

    public Box Box { get; }
    public SceneObject Bar { get; }
    public ImageSlicedFilled Fill { get; } = new();
    /// <summary>Symbols for the state of the level; one of them is shown.</summary>
    public SceneObject Future { get; }
    public SceneObject Reached { get; }
    public SceneObject Next { get; }
    public ASmartText XPNeeded { get; }
    public SceneObject XPIcon { get; }

    /// <summary>For dark backgrounds. The hanger icon has dark lines and is drawn in brass instead.</summary>
    public static Box XPSign(string icon, float size) => new("Icon")
    {
        new LayoutElement { Preferred = new(size, size) },
        icon == "hanger" ? Skin.Picture(Skin.LineIcon(icon), Palette.BrassLight) : Skin.Picture(Skin.Icon(icon)),
    };

    static Box Sign(string icon, Colour colour) => new(icon)
    {
        Skin.Surface("chip"), new Box("Icon", Pin.Fill(10)) { Skin.Picture(Skin.LineIcon(icon), colour) },
    };
}
