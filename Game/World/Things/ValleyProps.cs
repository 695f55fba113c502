using Quorvik.Graphics;

/// <summary>Builds the small objects around houses, of which only the nearest are drawn.</summary>
static class ValleyProps
{
    /// <summary>The groups and their distances: small things on the ground, and larger ones in garden beds.</summary>
    static readonly StaticPropCullingGroupDatabase.CullingGroupData[] s_groups = [new("On the ground", 25), new("In the beds", 90)];

    public static string NameOf(string location, string thing) => $"Valley/Props/{location}/{thing}";

    /// <summary>Returns the first group whose distance is sufficient for the object.</summary>
    public static int GroupOf(ThingKind kind) => Array.FindIndex(s_groups, group => kind.Reaches[^1] <= group.CullDistance);

    public static SceneObject Build(Camera eye) => new("Props")
    {
        new StaticPropPoolingManager { Camera = eye, CullingGroupDatabase = new(s_groups) },
        ValleyMap.Current.Locations.Select(Collector),
    };

    static SceneObject Collector(Location location) => new(location.Id, location.Centre with { Y = 0 })
    {
        new StaticPropCollector(Collection(location.Id)),
    };

    static StaticPropCollection? Collection(string location)
    {
        StaticPropCollection.StaticPropGroup[] groups =
        [
            .. from kind in Props.Kinds
               let placements = Bundle.Find<StaticPropCollection.Placement[]>(NameOf(location, kind.Name))
               where placements != null
               select new StaticPropCollection.StaticPropGroup(
                   Prefab.Of(Props.Small, kind.Name), [new(null, placements.Length)], placements),
        ];
        return groups.Length > 0 ? new() { StaticPropGroupList = groups } : null;
    }
}
