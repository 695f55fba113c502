/// <summary>
/// The physics layers of obstacles. Terrain, rocks and houses also hide what is behind them; trunks, posts and the edge of deep water
/// don't.
/// </summary>
static class SolidLayers
{
    /// <summary>For obstacles that don't block the view.</summary>
    public const string Slim = "Slim";

    public static readonly uint Walls = Layers.Mask("Default", Slim);
}
