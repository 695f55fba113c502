/// <summary>The areas of the valley's navigation mesh. Each polygon has one for its ground type and one for its region.</summary>
static class ValleyAreas
{
    public static uint Ground { get; private set; }
    public static uint Trail { get; private set; }
    public static uint Water { get; private set; }

    /// <summary>The area behind the rockfall, which belongs to no region.</summary>
    public static uint Hollow { get; private set; }

    /// <summary>Returns the area of a region; it has the region's ID as its name.</summary>
    public static uint Of(string location) => NavMesh.Areas(location);

    /// <summary>Registers the names in a fixed order, as the baked mesh contains only their numbers.</summary>
    [AtStart]
    static void Name()
    {
        (Ground, Trail, Water) = (NavMesh.Areas("Ground"), NavMesh.Areas("Trail"), NavMesh.Areas("Water"));
        NavMesh.Areas("ashgrove_ranch", "lark_meadow", "littlebell", "hushwood", "heron_water", "lantern_hills", "the_grumbles");
        Hollow = NavMesh.Areas("Hollow");
    }
}
