namespace Quorvik.Advertising;

/// <summary>Switches for single kinds of advertisements, to test the game without them.</summary>
public sealed record AdvertisingDebugSettings
{
    public bool EnableBanners { get; init; } = true;
    public bool EnableInterstitials { get; init; } = true;
    public bool EnableVideos { get; init; } = true;
}
