using Quorvik.UI;

/// <summary>
/// The page of one course, in two columns of full height: on the left its map with its name and its pay below, on the right the horse, and
/// below her the way to the start.
/// </summary>
static class RaceOverview
{
    /// <summary>Of the map, alone and with something large below its name.</summary>
    const float MapWidth = 720, SmallMapWidth = 620;
    const float CourseWidth = 960, RiderWidth = 600, LeastRiderHeight = 420;

    /// <param name="views">Tell all that stands on the left which course it is.</param>
    /// <param name="course">On the left, from above.</param>
    public static Box Page(IEnumerable<Component> views, IEnumerable<SceneObject> course, IEnumerable<SceneObject> rider,
        params ReadOnlySpan<SceneObject> buttons)
    {
        var answers = Ui.Buttons();
        foreach (var button in buttons) answers.Add(button);
        var left = new Box("Course")
        {
            new LayoutElement { Min = new(0, -1), Preferred = new(CourseWidth, -1), Flexible = new(0, 1) },
            new Column { Spacing = Gap.Tight, Alignment = Align.Centre },
        };
        foreach (var view in views) left.Add(view);
        foreach (var part in course) left.Add(part);
        return Ui.Page(
        [
            new Box("Sides")
            {
                new LayoutElement { Flexible = new(1, 1) }, new Row { Spacing = Gap.Wide, Alignment = Align.Centre, Expands = Axis.Height },
                left,
                new Box("Rider")
                {
                    new LayoutElement { Min = new(RiderWidth, -1), Flexible = new(0, 1) },
                    new Column { Spacing = Gap.Base, Alignment = Align.Centre, Expands = Axis.Width }, rider, answers,
                },
            },
        ]);
    }

    /// <summary>The horse with her rider, her name, and the talents that help here.</summary>
    /// <param name="grey">For a horse that can't be ridden now.</param>
    public static Box Rider(HorseModelComposite horse, PosterUI poster, UIDesaturate grey, Box traits)
    {
        var name = Ui.Heading("", TextSize.Display);
        name.Add(new HorseNameUI(name.Get<ASmartText>()!));
        return new("Horse")
        {
            horse, new LayoutElement { Flexible = new(-1, 1) },
            new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            new Box("Frame")
            {
                Skin.Surface("card"), new LayoutElement { Min = new(-1, LeastRiderHeight), Flexible = new(-1, 1) },
                // A low window shows the middle of the poster, with all of the horse.
                new Box("Window", Pin.Fill(Gap.Tight))
                {
                    new RectMask(), new Box("Poster") { new AspectFitter { Ratio = 3 / 4f, Covers = true }, poster, grey },
                },
            },
            new Box("About") { new Row { Spacing = Gap.Wide, Alignment = Align.Centre }, name, traits },
        };
    }

    /// <summary>Makes room for what stands below the map.</summary>
    public static void Size(Box map, bool isCrowded)
    {
        var size = map.Get<LayoutElement>()!;
        float width = isCrowded ? SmallMapWidth : MapWidth;
        size.Min = new(width, size.Min.Y * width / size.Min.X);
    }
}
