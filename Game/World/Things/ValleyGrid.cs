/// <summary>The grids in which the valley is loaded around the player, and their distances.</summary>
using Hx.EnvironmentPaging;

static class ValleyGrid
{
    const float CellSize = 64;
    /// <summary>How far away small objects such as bushes and benches are visible, in metres.</summary>
    public const float Small = 140;
    /// <summary>The same for medium objects such as walls and fences.</summary>
    public const float Medium = 330;
    /// <summary>The same for houses, which must be visible from everywhere.</summary>
    public const float Large = 2900;

    public static readonly GridConfig Config = new(new(-Valley.Half), new(Valley.Half), CellSize);

    /// <summary>Returns the grid with the smallest distance that is sufficient for an object.</summary>
    public static PrototypeCategory CategoryOf(float reach) =>
        reach <= Small ? PrototypeCategory.Small : reach <= Medium ? PrototypeCategory.Medium : PrototypeCategory.Large;
}
