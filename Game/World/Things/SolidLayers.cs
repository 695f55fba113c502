/// <summary>The physics layers of obstacles. Terrain, rocks and houses also hide what is behind them; trunks and posts don't.</summary>
static class SolidLayers
{
    /// <summary>For obstacles that don't block the view.</summary>
    public const string Slim = "Slim";

    /// <summary>For the closed borders of regions and the edge of deep water.</summary>
    public const string Invisible = "Invisible";

    /// <summary>Everything at which a horse stops or turns, except fences.</summary>
    public static readonly uint Walls = Layers.Mask("Default", Slim, Invisible);
    /// <summary>Obstacles that cameras must keep away from.</summary>
    public static readonly uint Visible = Layers.Mask("Default", Slim);
}
