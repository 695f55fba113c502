/// <summary>The areas of the valley's navigation mesh. Every piece of ground has one for its kind and one for its location.</summary>
static class ValleyAreas
{
    public static uint Ground { get; private set; }
    public static uint Trail { get; private set; }
    public static uint Water { get; private set; }

    /// <summary>The only area behind the rockfall.</summary>
    public static uint Hollow { get; private set; }

    /// <summary>The area of a location has the location's id.</summary>
    public static uint Of(string location) => NavMesh.Areas(location);

    /// <summary>The baked mesh holds numbers, so the names must always get the same ones.</summary>
    [AtStart]
    static void Name()
    {
        (Ground, Trail, Water) = (NavMesh.Areas("Ground"), NavMesh.Areas("Trail"), NavMesh.Areas("Water"));
        NavMesh.Areas("ashgrove_ranch", "lark_meadow", "littlebell", "hushwood", "heron_water", "lantern_hills", "the_grumbles");
        Hollow = NavMesh.Areas("Hollow");
    }
}
