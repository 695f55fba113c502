namespace Quorvik.Advertising;

/// <summary>Which kinds a game has; for trying it without some of them.</summary>
public sealed record AdvertisingDebugSettings
{
    public bool EnableBanners { get; init; } = true;
    public bool EnableInterstitials { get; init; } = true;
    public bool EnableVideos { get; init; } = true;
}
