namespace Quorvik.StandIns;

/// <summary>An advertisement that was loaded.</summary>
public sealed record AdInfo(string AdUnitId, string AdNetwork, string? PlacementName);

public sealed record AdError(string Message);

public sealed record AdReward(string Name, int Amount);

/// <param name="Format">"rewarded_video", "interstitial" or "banner".</param>
/// <param name="Revenue">In dollars; null if the network doesn't report it.</param>
public sealed record AdImpression(
    string Format, string? Placement, string AdNetwork, string InstanceName, string AdUnitId, double? Revenue);

public enum BannerFormat { Standard, Large, Rectangle }

public readonly record struct BannerOptions(BannerFormat Format, bool IsAtTop, string? Placement);
