namespace Quorvik.Analytics.UA.Attribution;

/// <summary>How the player found the game: for example the network and the campaign of an advertisement.</summary>
public sealed class AttributionData : Dictionary<string, string>
{
    public const string UNKNOWN = "Unknown", ORGANIC = "Organic", NONE = "null";
    internal const string MediaSourceKey = "MediaSource", AdCampaignKey = "AdCampaign", PublisherKey = "AdNetworkPublisherID";

    public string? MediaSource => this.GetValueOrDefault(MediaSourceKey);
    public string? AdCampaign => this.GetValueOrDefault(AdCampaignKey);
}
