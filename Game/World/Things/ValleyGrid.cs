/// <summary>The grids in which the valley is loaded around the player, and their distances.</summary>
static class ValleyGrid
{
    const float CellSize = 64;
    /// <summary>
    /// In metres: for small objects such as bushes and benches, medium ones such as walls and fences, and houses, which must be visible
    /// from everywhere.
    /// </summary>
    public const float Small = 140, Medium = 330, Large = 2900;

    public static readonly GridConfig Config = new(new(-Valley.Half), new(Valley.Half), CellSize);

    /// <summary>Returns the grid with the smallest distance that is sufficient for an object.</summary>
    public static PrototypeCategory CategoryOf(float reach) =>
        reach <= Small ? PrototypeCategory.Small : reach <= Medium ? PrototypeCategory.Medium : PrototypeCategory.Large;
}
