using System.Text.Json.Serialization;

namespace Quorvik.Assets;

/// <summary>
/// How a bundle is installed: as a file, or in an asset pack that the store delivers with the game, after it, or on request.
/// </summary>
[JsonConverter(typeof(JsonStringEnumConverter<BundleEmbeddedMode>))]
public enum BundleEmbeddedMode { None, StreamingAsset, InstallTime, FastFollow, OnDemand }

/// <summary>Where a bundle is available: on a server, with the game, both, or nowhere.</summary>
public readonly record struct BundleDistributionMode(
    [property: JsonPropertyName("remote")] bool RemoteMode,
    [property: JsonPropertyName("embedded")] BundleEmbeddedMode EmbeddedMode)
{
    /// <summary>The bundle is excluded from this build.</summary>
    public static BundleDistributionMode None => default;
    public static BundleDistributionMode EmbeddedStreamingAssets => new(false, BundleEmbeddedMode.StreamingAsset);
    public static BundleDistributionMode Remote => new(true, BundleEmbeddedMode.None);
}
