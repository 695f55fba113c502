using Quorvik.UI;

/// <summary>
/// Elements that cards and screens of barrel races and flag chases have in common. They show the course of the composite above them,
/// through views that the caller creates.
/// </summary>
static class CourseCards
{
    /// <summary>The ratio of width to height of the pictures.</summary>
    const float Shape = 640f / 448;
    const int Frame = 6;

    /// <summary>A picture of the course from above.</summary>
    public static Box Picture(float width, Func<SpriteAsyncImage, Component> view, ReadOnlySpan<SceneObject> above)
    {
        var picture = new Box("Course")
        {
            new LayoutElement { Min = new(width, width / Shape), Flexible = Vector2.Zero }, Skin.Surface("well"),
            new Box("View", Pin.Fill(Frame)) { new Image { TakesPointers = false }, new SpriteAsyncImage().As(out var image) },
        };
        picture.Add(view(image));
        foreach (var thing in above) picture.Add(thing);
        return picture;
    }

    public static Box Name(float size, Func<ASmartText, Component> view)
    {
        var name = Ui.Heading("", size);
        name.Add(view(name.Get<ASmartText>()!));
        return name;
    }

    /// <summary>The region of the course.</summary>
    public static Box Place(Func<LocaliseSmartText, Component> view) => Fact(Words.Of("barrels.card.place", ""), view);

    /// <summary>A small text with a number or name.</summary>
    public static Box Fact(Quorvik.Localisation.LocalisedValue text, Func<LocaliseSmartText, Component> view)
    {
        var fact = Ui.Text(text, TextSize.Small, colour: Palette.InkSoft);
        fact.Add(view(fact.Get<LocaliseSmartText>()!));
        return fact;
    }

    /// <summary>Messages over the picture that say why a course isn't available.</summary>
    /// <param name="show">Creates the view that shows the right messages.</param>
    public static Box Callouts(Func<LocaliseSmartText, Component> location, Func<LocaliseSmartText, Component> starsRequired,
        Func<IReadOnlyDictionary<RaceUnavailableReason, SceneObject>, Component> show)
    {
        var callouts = new Dictionary<RaceUnavailableReason, SceneObject>
        {
            [RaceUnavailableReason.LocationLocked] = Callout("signpost", Words.Of("barrels.locked.place", ""), location),
            [RaceUnavailableReason.NotEnoughStars] = Callout("star", Words.Of("barrels.locked.stars", 0), starsRequired),
            [RaceUnavailableReason.RankTooLow] = Callout("rosette", Words.Of("barrels.locked.rank")),
            [RaceUnavailableReason.SubscriberLocked] = Callout("membership", Words.Of("barrels.locked.members")),
        };
        return new("Locks", Pin.Along(Side.Bottom, 0) with { Position = new(0, Gap.Base), Size = new(-2 * Gap.Base, 0) })
        {
            new LayoutElement { LeaveOut = true }, new SizeFitter { Fits = Axis.Height },
            new Column { Spacing = Gap.Hair, Alignment = Align.Bottom, Expands = Axis.Width },
            show(callouts), callouts.Values,
        };
    }

    static Box Callout(string icon, Quorvik.Localisation.LocalisedValue text, Func<LocaliseSmartText, Component>? view = null)
    {
        var label = Ui.Label(text, TextSize.Small, colour: Palette.Cream);
        if (view != null) label.Add(view(label.Get<LocaliseSmartText>()!));
        return new(icon, active: false)
        {
            Skin.Surface("tip"), new Row { Padding = new(Gap.Base, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
            new Box("Icon", Pin.At(Align.Centre, 28, 28)) { Skin.Picture(Skin.LineIcon(icon), Palette.BrassLight) }, label,
        };
    }
}
