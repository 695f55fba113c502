/// <summary>The areas of the valley's navigation mesh. Each polygon has one for its ground type and one for its region.</summary>
static class ValleyAreas
{
    public static uint Ground { get; private set; }
    public static uint Trail { get; private set; }
    public static uint Water { get; private set; }

    /// <summary>The area behind the rockfall, which belongs to no region.</summary>
    public static uint Hollow { get; private set; }

    /// <summary>All ground on which horses and animals can walk, also in closed regions.</summary>
    public static uint All => Ground | Trail | Water | Hollow;

    /// <summary>Returns the area of a region; it has the region's ID as its name.</summary>
    public static uint Of(string location) => NavMesh.Areas(location);

    /// <summary>
    /// Returns the area of a region in which a ride can begin: dry ground without bushes, trunks and walls. Paths don't use it.
    /// </summary>
    public static uint StartsIn(string location) => NavMesh.Areas($"{location}, open");

    /// <summary>Registers the names in a fixed order, as the baked mesh contains only their numbers.</summary>
    [AtStart]
    static void Name()
    {
        (Ground, Trail, Water) = (NavMesh.Areas("Ground"), NavMesh.Areas("Trail"), NavMesh.Areas("Water"));
        string[] locations =
            ["ashgrove_ranch", "lark_meadow", "littlebell", "hushwood", "heron_water", "lantern_hills", "the_grumbles"];
        NavMesh.Areas(locations);
        Hollow = NavMesh.Areas("Hollow");
        NavMesh.Areas(Array.ConvertAll(locations, static location => $"{location}, open"));
    }
}
