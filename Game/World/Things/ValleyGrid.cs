/// <summary>The squares by which the valley is kept around the rider, and how far that reaches.</summary>
static class ValleyGrid
{
    const float CellSize = 64;
    /// <summary>Bushes and benches; walls and fences; houses, which are to be seen from every hill.</summary>
    public const float Small = 140, Medium = 330, Large = 2900;

    public static readonly GridConfig Config = new(new(-Valley.Half), new(Valley.Half), CellSize);

    /// <summary>The smallest that holds a thing which is seen from so far.</summary>
    public static PrototypeCategory CategoryOf(float reach) =>
        reach <= Small ? PrototypeCategory.Small : reach <= Medium ? PrototypeCategory.Medium : PrototypeCategory.Large;
}
