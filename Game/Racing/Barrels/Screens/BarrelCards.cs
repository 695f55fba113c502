using Quorvik.UI;
using static BarrelRacingManager;

/// <summary>Elements that cards and screens of barrel races share. They show the course of the composite above them.</summary>
static class BarrelCards
{
    /// <summary>The ratio of width to height of the pictures.</summary>
    const float Shape = 640f / 448;
    const int Frame = 6;

    /// <summary>A picture of the course from above.</summary>
    public static Box Picture(float width, params ReadOnlySpan<SceneObject> above)
    {
        var view = new Box("View", Pin.Fill(Frame)) { new Image { TakesPointers = false }, new SpriteAsyncImage().As(out var image) };
        var picture = new Box("Course")
        {
            new LayoutElement { Min = new(width, width / Shape), Flexible = Vector2.Zero }, Skin.Surface("well"),
            new BarrelRacingLayoutImageUI { TrackImage = image }, view,
        };
        foreach (var thing in above) picture.Add(thing);
        return picture;
    }

    public static Box Name(float size = TextSize.Heading)
    {
        var name = Ui.Heading("", size);
        name.Add(new BarrelRacingCourseNameUI { Text = name.Get<ASmartText>()! });
        return name;
    }

    /// <summary>The place of the course, and its time limit.</summary>
    public static Box Facts()
    {
        var place = Ui.Text(Words.Of("barrels.card.place", ""), TextSize.Small, colour: Palette.InkSoft);
        place.Add(new BarrelRacingCourseLocationUI { LocationText = place.Get<LocaliseSmartText>()! });
        var limit = Ui.Text(Words.Of("barrel_racing.max_time", 0, 0), TextSize.Small, colour: Palette.InkSoft);
        limit.Add(new BarrelRaceMaxTimeUI { Text = limit.Get<LocaliseSmartText>()! });
        return new("Facts") { new Column { Alignment = Align.Top }, place, limit };
    }

    /// <summary>The stars and the time of the best run; another text when there is none.</summary>
    public static Box Best(float star = 34)
    {
        var stars = StarGroupUI.Build(out var group, star);
        var time = Ui.Label("");
        return new("Best")
        {
            new Row { Spacing = Gap.Base, Alignment = Align.Centre }, new BarrelRacingBestScoreToggler(),
            stars, new BarrelRacingStarsUI { Stars = group }, time, new BarrelRacingTimeTakenUI { TimeTaken = time.Get<ASmartText>()! },
        };
    }

    /// <summary>Messages over the picture that say why a course isn't available.</summary>
    public static Box Callouts()
    {
        var stars = Callout("star", Words.Of("barrels.locked.stars", 0));
        var place = Callout("signpost", Words.Of("barrels.locked.place", ""));
        var callouts = new Dictionary<BarrelRaceUnavailableReason, SceneObject>
        {
            [BarrelRaceUnavailableReason.LocationLocked] = place,
            [BarrelRaceUnavailableReason.NotEnoughStars] = stars,
            [BarrelRaceUnavailableReason.RankTooLow] = Callout("rosette", Words.Of("barrels.locked.rank")),
            [BarrelRaceUnavailableReason.SubscriberLocked] = Callout("membership", Words.Of("barrels.locked.members")),
        };
        return new("Locks", Pin.Along(Side.Bottom, 0) with { Position = new(0, Gap.Base), Size = new(-2 * Gap.Base, 0) })
        {
            new LayoutElement { LeaveOut = true }, new SizeFitter { Fits = Axis.Height },
            new Column { Spacing = Gap.Hair, Alignment = Align.Bottom, Expands = Axis.Width },
            new BarrelRacingCourseUnavailableUI { UnavailableCallouts = callouts },
            new BarrelRacingCourseStarsRequiredUI { StarsText = stars.GetBelow<LocaliseSmartText>()! },
            new BarrelRacingCourseLocationUI { LocationText = place.GetBelow<LocaliseSmartText>()! },
            callouts.Values,
        };
    }

    static Box Callout(string icon, Quorvik.Localisation.LocalisedValue text) => new(icon, active: false)
    {
        Skin.Surface("tip"), new Row { Padding = new(Gap.Base, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
        new Box("Icon", Pin.At(Align.Centre, 28, 28)) { Skin.Picture(Skin.LineIcon(icon), Palette.BrassLight) },
        Ui.Label(text, TextSize.Small, colour: Palette.Cream),
    };
}
