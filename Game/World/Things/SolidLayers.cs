/// <summary>
/// What stands in the way. Land, rocks and houses also hide what is behind them; stems, posts and the rim of deep water don't.
/// </summary>
static class SolidLayers
{
    /// <summary>Solid, but one sees past it.</summary>
    public const string Slim = "Slim";

    public static readonly uint Walls = Layers.Mask("Default", Slim);
}
