/// <summary>
/// The physics layers of everything at which a horse stops or turns. Terrain, rocks and houses are in "Default" and also hide what is
/// behind them; the others don't.
/// </summary>
static class SolidLayers
{
    /// <summary>For trunks, posts and people.</summary>
    public const string Slim = "Slim";

    /// <summary>For the closed borders of regions and the edge of deep water.</summary>
    public const string Invisible = "Invisible";

    /// <summary>For fences and low walls, which horses can jump.</summary>
    public const string Fence = "Fence";

    /// <summary>What horses can't jump.</summary>
    public static readonly uint Walls = Layers.Mask("Default", Slim, Invisible);
    public static readonly uint Fences = Layers.Mask(Fence);
    public static readonly uint All = Walls | Fences;
    /// <summary>Obstacles that cameras must keep away from.</summary>
    public static readonly uint Visible = Layers.Mask("Default", Slim);
}
