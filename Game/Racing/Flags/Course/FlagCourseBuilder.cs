/// <summary>Builds the course of a flag chase from its baked layout.</summary>
static class FlagCourseBuilder
{
    /// <summary>The distance between two flags, in metres.</summary>
    const float Apart = 1.15f;
    /// <summary>The height of the line on which the flags hang, in metres.</summary>
    public const float High = 3.9f;
    /// <summary>Half of its width, in metres.</summary>
    public const float HalfLine = 4.2f;
    const int MostFlags = 6;

    public static string LayoutOf(string race) => $"Flags/{race}";
    public static string LineOf(string race) => $"Flags/{race}/Line";
    public static string PictureOf(string race) => $"Flags/{race}/Picture";

    [Prefab("Flag course")]
    public static SceneObject Build(string race)
    {
        var layout = FlagCourseLayout.Read(Bundle.Get<string>(LayoutOf(race)));
        var root = new SceneObject(race) { PinkLine.Build(LineOf(race), layout.Line, out _) };
        var posts = layout.Posts.Select((post, i) => Post(post, i + 1 == layout.Posts.Length)).ToArray();
        for (int i = 0; i < posts.Length; i++)
            posts[i].UpdateTrackDistance(layout.Posts[i].Distance, layout.Posts[i].Distance - (i == 0 ? 0 : layout.Posts[i - 1].Distance));
        var stretches = new SceneObject("Stretches");
        var segments = layout.Stretches
            .Select((stretch, i) => Segment(stretch, i == 0 ? AheadOf(layout.Starts[0], stretch) : stretch.Ways, stretches)).ToArray();
        var starts = layout.Starts.Select(static pose => new SceneObject("Start", pose.Place, pose.Turn)).ToArray();
        var stage = CourseResultsSetup.Build(layout.Results);
        foreach (var thing in (SceneObject[])[.. posts.Select(static post => post.Owner), stretches, .. starts, stage]) root.Add(thing);
        var course = new FlagChaseCourse
        {
            Segments = segments, FlagCheckpoints = posts, StartLocations = [.. starts.Select(static start => start.Transform)],
            ResultsSetup = stage.Get<CourseResultsSetup>()!, NavmeshAreaMask = DestinationManager.OpenAreas,
            CourseDistance = layout.Posts[^1].Distance, WanderTimeAllowance = layout.WanderTime,
        };
        root.Add(course);
        foreach (var segment in segments) segment.AssignToRaceCourse(course);
        return root;
    }

    /// <summary>
    /// Returns the rivals' paths for the first section: they begin some metres ahead of the starting places, and those that branch off
    /// before them are left out. Otherwise the rivals would first turn back.
    /// </summary>
    static Vector3[][] AheadOf(CoursePose start, FlagStretch stretch)
    {
        const float least = 10;
        var forward = Vector3.Transform(Vector3.UnitZ, start.Turn);
        Vector3[][] ways = [.. stretch.Ways.Select(Cut)], ahead = [.. ways.Where(way => IsAhead(way[stretch.IsInverted ? ^1 : 0]))];
        return ahead.Length > 0 ? ahead : ways;

        bool IsAhead(Vector3 place) => Vector3.Dot(place - start.Place, forward) > least / 2;

        Vector3[] Cut(Vector3[] way)
        {
            Vector3[] ridden = stretch.IsInverted ? [.. way.Reverse()] : way;
            int first = Enumerable.Range(0, ridden.Length).MinBy(i => Vector3.Distance(ridden[i], start.Place));
            while (first < ridden.Length - 2 && Vector3.Distance(ridden[first], start.Place) < least) first++;
            return stretch.IsInverted ? [.. ridden[first..].Reverse()] : ridden[first..];
        }
    }

    static RacingCourseSegment Segment(FlagStretch stretch, Vector3[][] ways, SceneObject stretches)
    {
        var (first, last) = (Node("Start", stretch.Ways[0][0]), Node("End", stretch.Ways[0][^1]));
        var segment = new RacingCourseSegment
        {
            Start = first, End = last, Inverted = stretch.IsInverted,
            Paths = [.. ways.Select(static way => new RacingAiPath(way))],
        };
        stretches.Add(new SceneObject("Stretch") { segment, first.Owner, last.Owner });
        return segment;

        static RacingAiPathNode Node(string name, Vector3 place)
        {
            var node = new RacingAiPathNode();
            _ = new SceneObject(name, place) { node };
            return node;
        }
    }

    /// <summary>A line across the path, from which the flags hang.</summary>
    static FlagCheckpoint Post(FlagPost plan, bool isLast)
    {
        const float beside = 0.35f, askew = 8;
        var post = new SceneObject("Post", plan.Pose.Place, plan.Pose.Turn)
        {
            Props.Visible(isLast ? "LastFlagLine" : "FlagLine"),
            new SceneObject("Foot", new(-HalfLine - beside, plan.LeftGround, 0), Angles.Yaw(-askew)) { Props.Visible("FlagBale") },
            new SceneObject("Foot", new(HalfLine + beside, plan.RightGround, 0), Angles.Yaw(askew)) { Props.Visible("FlagBale") },
        };
        var flags = new SceneObject[MostFlags];
        for (int i = 0; i < flags.Length; i++)
        {
            // Starts in the middle, so that a few flags hang where most riders pass.
            float aside = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1) * Apart;
            post.Add(flags[i] = new("Flag", new(aside, High - 0.05f, 0)) { Props.Visible(isLast ? "LastRaceFlag" : "RaceFlag") });
        }
        var checkpoint = new FlagCheckpoint { DistanceFromCentre = HalfLine, Flags = flags };
        post.Add(checkpoint);
        return checkpoint;
    }
}
