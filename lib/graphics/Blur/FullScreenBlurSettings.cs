namespace Quorvik.Graphics;

/// <summary>How much a blur may cost, and how soft it is.</summary>
public sealed record FullScreenBlurSettings
{
    /// <summary>The picture is made so many times smaller.</summary>
    public int DownSample { get; init; } = 1;
    /// <summary>How often neighbours are mixed; two at least.</summary>
    public int BlurPasses { get; init; } = 2;
    /// <summary>How far apart they lie, in pixels of the smaller picture.</summary>
    public float BlurRadius { get; init; } = 1;
}
