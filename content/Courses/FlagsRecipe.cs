using Content.Valley;

namespace Content.Courses;

/// <summary>Bakes all flag chases. Reports an error if a course has too few starting positions or a part that can't be ridden.</summary>
sealed class FlagsRecipe() : ARecipe(RaceCourseDatabase.Bundle, Table)
{
    const string Table = $"tables/{nameof(FlagChaseTable)}.json", Source = "Courses/FlagPlan.cs", Map = "valley";
    const float BesideClosure = 4;
    /// <summary>There are no flag chases before this region is unlocked.</summary>
    const string FirstOpen = "hushwood";

    public override IReadOnlyList<string> BuildsOn { get; } = [Map];

    public override void Bake(BundleWriter into)
    {
        var rows = (FlagChaseRaceDef[])BalancingFile.Read(Text(Table), typeof(FlagChaseRaceDef));
        using var baked = new BakedAssets([PathOf(Map)]);
        var map = ValleyMap.Read(baked.Get<string>("Valley/Map"));
        var crowd = PlacedThings.Current;
        var ridable = new Ridable(crowd, isGapOpen: false, jumps: true);
        Vector3[] posts =
        [
            .. map.Places.Where(place => place.Kind == NamedPlaceKind.Travel).Select(place => place.Sign),
            .. map.Closures.SelectMany(Gate),
        ];
        Obstacles solids = new(crowd, posts), obstacles = new(crowd, posts, withBushes: true),
            views = new(crowd, posts, withBushes: true, withSaplings: true);
        var layouts = new Dictionary<string, FlagCourseLayout>();
        foreach (var plan in FlagPlan.All)
        {
            string opensWith = Array.Find(rows, row => row.RaceID == plan.Id)?.UnlockLocationID ?? "";
            var ways = new FlagWays(crowd.Land, ridable, obstacles, solids, at => IsOpen(map, at, opensWith));
            var builder = new FlagBuilder(plan, crowd.Land, obstacles, solids, views);
            var layout = layouts[plan.Id] = plan.Reverses.Length > 0 ? builder.Reverse(layouts[plan.Reverses])
                : builder.Build(Array.Find(map.Courses, course => course.Id == plan.Id)!, ways);
            Check(layout, ways, (field, what) => Fault(Source, plan.Id, field, what));
            GateRoom.Check(layout.Posts.Select(static post => post.Pose), solids, what => Fault(Source, plan.Id, "posts", what));
            into.Add(FlagCourseBuilder.LayoutOf(plan.Id), layout.Write());
            into.Add(FlagCourseBuilder.LineOf(plan.Id), CourseRibbon.Lay(layout.Line, new TollBridge(crowd.Land).Stand));
            var picture = FlagPicture.Draw(layout, crowd);
            into.Add(picture.Name = $"{FlagCourseBuilder.PictureOf(plan.Id)}/Texture", picture);
            into.Add(FlagCourseBuilder.PictureOf(plan.Id), new Sprite { Texture = picture });
            var template = Prefab.Of(FlagCourseBuilder.Build, plan.Id);
            into.Add(template.Name, template);
        }
        CheckRows(rows, layouts, (row, field, what) => Fault(Table, row, field, what));
    }

    /// <summary>Checks the table for errors that would prevent a race from starting or from being scored.</summary>
    internal static void CheckRows(FlagChaseRaceDef[] rows, IReadOnlyDictionary<string, FlagCourseLayout> layouts,
        Action<string, string, string> fault)
    {
        foreach (var (number, row) in rows.Index())
        {
            string name = $"row {number + 1} ({row.RaceID})";
            string course = row.CourseID.Length > 0 ? row.CourseID : row.RaceID;
            if (!layouts.TryGetValue(course, out var layout)) fault(name, "courseID", $"there is no course \"{course}\"");
            else if (layout.Starts.Length < row.CompetitorCount)
                fault(name, "competitorCount", $"the course has {layout.Starts.Length} places to start from");
            if (row.SlowTime < row.FastTime) fault(name, "slowTime", $"it is less than {row.FastTime}");
        }
    }

    /// <summary>The posts of an open gate between two regions, and points along its wing.</summary>
    static IEnumerable<Vector3> Gate(Closure gate)
    {
        const int parts = 7;
        const float length = 3.6f;
        var turn = Angles.Yaw(gate.Heading);
        var along = Vector3.Transform(Vector3.UnitX, Angles.Yaw(Barrier.OpenAngle)) * (length / parts);
        yield return gate.Position - Vector3.Transform(Barrier.Hinge, turn);
        for (int i = 0; i <= parts; i++) yield return gate.Position + Vector3.Transform(Barrier.Hinge + along * i, turn);
    }

    static void Check(FlagCourseLayout layout, FlagWays ways, Action<string, string> fault)
    {
        foreach (var way in layout.Stretches.SelectMany(static stretch => stretch.Ways))
            if (!ways.IsRidable([.. way.Select(static at => new Vector2(at.X, at.Z))], out string what)) fault("way", what);
    }

    /// <summary>
    /// Returns whether a position is accessible when the given region is unlocked. Regions are unlocked in the order of the map, together
    /// with their gates.
    /// </summary>
    internal static bool IsOpen(ValleyMap map, Vector2 at, string opensWith)
    {
        int open = Array.FindIndex(map.Locations, location => location.Id == opensWith);
        open = Math.Max(open, Order(FirstOpen));
        return Order(Places.LocationAt(at.X, at.Y).Id) <= open && !Array.Exists(map.Closures, gate => Order(gate.Location) > open
            && Vector2.Distance(new(gate.Position.X, gate.Position.Z), at) < BesideClosure);

        int Order(string location) => Array.FindIndex(map.Locations, one => one.Id == location);
    }
}
