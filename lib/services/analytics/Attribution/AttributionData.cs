namespace Quorvik.Analytics.UA.Attribution;

/// <summary>Where the player came from.</summary>
public sealed class AttributionData : Dictionary<string, string>
{
    public const string UNKNOWN = "Unknown", ORGANIC = "Organic", NONE = "null";
    internal const string MediaSourceKey = "MediaSource", AdCampaignKey = "AdCampaign", PublisherKey = "AdNetworkPublisherID";

    public string? MediaSource => this.GetValueOrDefault(MediaSourceKey);
    public string? AdCampaign => this.GetValueOrDefault(AdCampaignKey);
}
