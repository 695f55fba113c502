using Content.Valley;

namespace Content.Courses;

/// <summary>
/// Bakes all time trials. Reports an error if a course can't be ridden, or if the table would give every player the same number of stars.
/// </summary>
sealed class TrialsRecipe() : ARecipe(TimeTrialDatabase.Bundle, Table)
{
    const string Table = $"tables/{nameof(TimeTrialTable)}.json", Source = "Courses/TrialPlan.cs", Map = "valley";
    const float Free = 0.95f, Steepest = 0.6f, Deepest = 0.75f, BesideClosure = 3, BesideFence = 7, AcrossTheWay = 2.5f;

    public override IReadOnlyList<string> BuildsOn { get; } = [Map];

    public override void Bake(BundleWriter into)
    {
        var rows = (TimeTrialDef[])BalancingFile.Read(Text(Table), typeof(TimeTrialDef));
        CheckRows(rows, TrialPlan.All, (row, field, what) => Fault(Table, row, field, what));
        using var baked = new BakedAssets([PathOf(Map)]);
        var map = ValleyMap.Read(baked.Get<string>("Valley/Map"));
        var crowd = PlacedThings.Current;
        Vector3[] signs = [.. map.Places.Where(place => place.Kind == NamedPlaceKind.Travel).Select(place => place.Sign)];
        foreach (var plan in TrialPlan.All)
        {
            var ground = Array.Find(map.Courses, course => course.Id == plan.Id)!;
            Func<ThingSpot, bool>? isJumped = plan.LeapsLogs ? spot => IsAcross(spot, ground) : null;
            Obstacles solids = new(crowd, signs, isJumped: isJumped), obstacles = new(crowd, signs, withBushes: true, isJumped: isJumped);
            string opensWith = Array.Find(rows, row => row.TimeTrialID == plan.Id)?.UnlockLocationID ?? "";
            var layout = new TrialBuilder(plan, ground, crowd.Land, obstacles, solids).Build();
            bool isFree = true;
            Check(layout, crowd.Land, solids, map, opensWith, _ => isFree = false);
            // If bushes leave no room between the trees, they are ignored.
            if (!isFree) layout = new TrialBuilder(plan, ground, crowd.Land, solids, solids).Build();
            Check(layout, crowd.Land, solids, map, opensWith, what => Fault(Source, plan.Id, "way", what));
            into.Add(TrialCourseBuilder.LayoutOf(plan.Id), layout.Write());
            into.Add(TrialCourseBuilder.LineOf(plan.Id), CourseRibbon.Lay(layout.Line, new TollBridge(crowd.Land).Stand));
            var (track, trail) = TrialPicture.Draw(layout, crowd);
            Add(into, TrialCourseBuilder.TrackOf(plan.Id), track);
            Add(into, TrialCourseBuilder.TrailOf(plan.Id), trail);
            var template = Prefab.Of(TrialCourseBuilder.Build, plan.Id);
            into.Add(template.Name, template);
        }
    }

    /// <summary>Checks the table for errors that would prevent a trial from being scored.</summary>
    internal static void CheckRows(TimeTrialDef[] rows, TrialPlan[] plans, Action<string, string, string> fault)
    {
        foreach (var (number, row) in rows.Index())
        {
            string name = $"row {number + 1} ({row.TimeTrialID})";
            var plan = Array.Find(plans, plan => plan.Id == row.TimeTrialID);
            if (plan == null) fault(name, "timeTrialID", $"there is no course \"{row.TimeTrialID}\"");
            else if (plan.Gates < 1) fault(name, "timeTrialID", "its course has no gates");
            if (row.TargetTime <= row.PerfectTime) fault(name, "targetTime", $"it leaves no range above {row.PerfectTime}");
            if (row.CountdownMaxTimeRemaining <= row.CountdownMinTimeRemaining)
                fault(name, "countdownMaxTimeRemaining", $"it leaves no range above {row.CountdownMinTimeRemaining}");
        }
    }

    static void Check(TrialCourseLayout layout, Land land, Obstacles obstacles, ValleyMap map, string opensWith, Action<string> fault)
    {
        // Regions are unlocked in the order of the map.
        int open = Array.FindIndex(map.Locations, location => location.Id == opensWith);
        foreach (var jump in layout.Jumps)
            if (Array.Exists(layout.Gates, gate => Vector3.Distance(gate.Pose.Place, jump.Place) < BesideFence))
                fault($"there is no room for the fence at ({jump.Place.X:0}, {jump.Place.Z:0})");
        GateRoom.Check(layout.Gates.Select(static gate => gate.Pose), obstacles, fault);
        foreach (var point in layout.Line)
        {
            var (x, z) = (point.Position.X, point.Position.Z);
            string at = $"at ({x:0}, {z:0})";
            if (land.DepthAt(x, z) > Deepest && !TollBridge.IsNear(x, z)) fault($"it leads through deep water {at}");
            if (MathF.Abs(point.NextDir.Y) > Steepest && !TollBridge.IsNear(x, z)) fault($"it is steep {at}");
            if (obstacles.Distance(new(x, z), Free) < Free) fault($"something stands in the way {at}");
            string location = Places.LocationAt(x, z).Id;
            if (Array.FindIndex(map.Locations, one => one.Id == location) > open) fault($"{location} is still closed {at}");
            foreach (var gate in map.Closures)
                if (Array.FindIndex(map.Locations, one => one.Id == gate.Location) > open
                    && Vector3.Distance(gate.Position, point.Position) < BesideClosure) fault($"the gate to {gate.Location} is shut {at}");
        }
    }

    static bool IsAcross(ThingSpot log, CourseGround way) => PlacedThings.ThingAt(log) == Things.Trunk
        && Array.Exists(way.Line, point => Vector3.Distance(point, log.Place) < AcrossTheWay);

    static void Add(BundleWriter into, string name, Texture picture)
    {
        into.Add(picture.Name = $"{name}/Texture", picture);
        into.Add(name, new Sprite { Texture = picture });
    }
}
