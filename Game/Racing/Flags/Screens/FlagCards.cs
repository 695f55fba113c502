using Quorvik.UI;
using static FlagChaseManager;

/// <summary>Elements that cards and screens of flag chases share. They show the course of the composite above them.</summary>
static class FlagCards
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
            new FlagChasePictureUI { TrackImage = image }, view,
        };
        foreach (var thing in above) picture.Add(thing);
        return picture;
    }

    public static Box Name(float size = TextSize.Heading)
    {
        var name = Ui.Heading("", size);
        name.Add(new FlagChaseTitleUI { TitleText = name.Get<ASmartText>()! });
        return name;
    }

    /// <summary>The place of the course, and the number of riders.</summary>
    public static Box Facts()
    {
        var place = Ui.Text(Words.Of("barrels.card.place", ""), TextSize.Small, colour: Palette.InkSoft);
        place.Add(new FlagChaseCourseLocationUI { LocationText = place.Get<LocaliseSmartText>()! });
        var riders = Ui.Text(Words.Of("flags.card.riders", 5), TextSize.Small, colour: Palette.InkSoft);
        riders.Add(new FlagChaseRiderCountUI { PlayerCountText = riders.Get<LocaliseSmartText>()! });
        return new("Facts") { new Row { Spacing = Gap.Base, Alignment = Align.Centre }, place, riders };
    }

    /// <summary>The stars, the place and the time of the best run; another text when there is none.</summary>
    public static Box Best(float star = 34)
    {
        var stars = StarGroupUI.Build(out var group, star);
        var (place, time) = (Ui.Label(Words.Of("core.placement_first")), Ui.Label(""));
        return new("Best")
        {
            new Column { Alignment = Align.Top }, new FlagChaseBestScoreToggler(), stars, new FlagChaseStarsUI { Stars = group },
            new Box("Result")
            {
                new Row { Spacing = Gap.Base, Alignment = Align.Centre }, place, time,
                new FlagChasePlacementUI { Placement = place.Get<LocaliseSmartText>()! },
                new FlagChaseTimeTakenUI { TimeTaken = time.Get<ASmartText>()! },
            },
        };
    }

    /// <summary>A ribbon that marks races of the story.</summary>
    public static Box StoryMark()
    {
        var mark = new Box("Story", active: false)
        {
            Skin.Surface("bar", "brass"), new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
            Ui.Icon("book", 28), Ui.Label(Words.Of("flags.card.story"), TextSize.Small, colour: Palette.Ink),
        };
        return new("Mark", Pin.At(Align.TopLeft, 0, 0, Gap.Base, -Gap.Base))
        {
            new LayoutElement { LeaveOut = true }, new SizeFitter(), new Row(),
            new FlagChaseCustomStoryRaceUI { TargetObjectOverride = mark }, mark,
        };
    }

    /// <summary>Messages over the picture that say why a course isn't available.</summary>
    public static Box Callouts()
    {
        var stars = Callout("star", Words.Of("barrels.locked.stars", 0));
        var place = Callout("signpost", Words.Of("barrels.locked.place", ""));
        var placeText = place.GetBelow<LocaliseSmartText>()!;
        placeText.Owner.Add(new FlagChaseCourseLocationUI { LocationText = placeText });
        var callouts = new Dictionary<FlagChaseUnavailableReason, SceneObject>
        {
            [FlagChaseUnavailableReason.LocationLocked] = place,
            [FlagChaseUnavailableReason.NotEnoughStars] = stars,
            [FlagChaseUnavailableReason.RankTooLow] = Callout("rosette", Words.Of("barrels.locked.rank")),
            [FlagChaseUnavailableReason.SubscriberLocked] = Callout("membership", Words.Of("barrels.locked.members")),
        };
        return new("Locks", Pin.Along(Side.Bottom, 0) with { Position = new(0, Gap.Base), Size = new(-2 * Gap.Base, 0) })
        {
            new LayoutElement { LeaveOut = true }, new SizeFitter { Fits = Axis.Height },
            new Column { Spacing = Gap.Hair, Alignment = Align.Bottom, Expands = Axis.Width },
            new FlagChaseCourseUnavailableUI { UnavailableCallouts = callouts },
            new FlagChaseCourseStarsRequiredUI { StarsText = stars.GetBelow<LocaliseSmartText>()! },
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
