using System.Text.Json;

namespace Content.Valley;

/// <summary>Bakes the valley: ground, water, all things, and the map.</summary>
sealed class ValleyRecipe() : ARecipe("valley")
{
    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };
    /// <summary>Animals that would be hidden by tall grass.</summary>
    static readonly HashSet<string> s_small = ["rabbit", "lark", "duck", "sparrow", "raccoon"];

    public override void Bake(BundleWriter into)
    {
        var models = Task.Run(() => Models(into));
        var crowd = PlacedThings.Current;
        PlacementChecks.Check(crowd, Fault);
        var map = MapMaker.Make(crowd);
        var ways = Task.Run(() => NavMeshBuilder.Build(crowd, map.Closures));
        var starts = Task.Run(() => NavMeshBuilder.BuildStarts(crowd.Land, MapMaker.FindOpenGround(crowd)));
        var ground = GroundPaint.Paint(crowd, [.. map.Animals.Where(static spot => s_small.Contains(spot.Animals[0]))
            .Select(static spot => spot.Position)]);
        ground.CastShadows(Daylight.TowardsSun);
        into.Add("Valley/Ground", ground);
        into.Add("Valley/River", WaterSheet.River(crowd.Land));
        into.Add("Valley/Low river", WaterSheet.LowRiver(crowd.Land));
        into.Add("Valley/Lake", WaterSheet.Lake(crowd.Land));
        ThingSorter.Sort(crowd, into);
        MapCheck.Check(map, crowd.Land, new(crowd), Fault);
        ZoneBaker.Bake(isSpecific: true).Save(ZoneManager.SpecificZones, into);
        ZoneBaker.Bake(isSpecific: false).Save(ZoneManager.DefaultZones, into);
        into.Add("Valley/Walkways", ways.Result);
        into.Add("Valley/Starts", starts.Result);
        into.Add("Valley/Map", WithFoxesOnWays(map, ways.Result).Write());
        DestinationBuilder.Build(map, ways.Result, Fault).Save(into);
        into.Add("Valley/Kinds", JsonSerializer.Serialize(models.Result, s_json));
    }

    /// <summary>Removes foxes whose place isn't on the navigation mesh, as they couldn't walk from there.</summary>
    static ValleyMap WithFoxesOnWays(ValleyMap map, NavData ways)
    {
        NavMesh.Add(ways);
        try
        {
            return map with
            {
                Animals = [.. map.Animals.Where(static spot =>
                    spot.Animals[0] != "fox" || NavMesh.Nearest(spot.Position, 1, uint.MaxValue, out _))],
            };
        }
        finally { NavMesh.Remove(ways); }
    }

    static ThingKind[] Models(BundleWriter into)
    {
        into.Add("Valley/Leaves", SkinSheet.Leaves());
        into.Add("Valley/Patterns", Patterns.Common());
        into.Add("Valley/BirchPatterns", Patterns.Birch());
        into.Add("Valley/BuiltPatterns", Patterns.Built());
        return [.. Things.All.AsParallel().AsOrdered().Select(thing => Describe(thing, into))];
    }

    static ThingKind Describe(Thing thing, BundleWriter into)
    {
        var first = thing.Build(0);
        for (int level = 0; level < thing.Levels; level++)
            into.Add($"Valley/{thing.Name}/{level}", (level == 0 ? first : thing.Build(level)).ToMesh());
        if (thing.Hull is { } hull) into.Add($"Valley/{thing.Name}/Hull", hull().ToMesh());
        var skin = first.IsBuilt ? ThingSkin.Built : thing.Skin;
        return new(thing.Name, thing.Reaches, thing.Levels, skin, first.HasSolid, first.HasLeaves, thing.Shadows,
            thing.HasChimney, thing.Solids);
    }
}
