using System.Text.Json.Serialization;

namespace Quorvik.Assets;

/// <summary>
/// How a copy of a bundle comes with the game: as a file, or in a pack that the store delivers with it, after it, or when asked.
/// </summary>
[JsonConverter(typeof(JsonStringEnumConverter<BundleEmbeddedMode>))]
public enum BundleEmbeddedMode { None, StreamingAsset, InstallTime, FastFollow, OnDemand }

/// <summary>Where a bundle can be had: on a server, with the game, on both, or nowhere.</summary>
public readonly record struct BundleDistributionMode(
    [property: JsonPropertyName("remote")] bool RemoteMode,
    [property: JsonPropertyName("embedded")] BundleEmbeddedMode EmbeddedMode)
{
    /// <summary>This build leaves it out.</summary>
    public static BundleDistributionMode None => default;
    public static BundleDistributionMode EmbeddedStreamingAssets => new(false, BundleEmbeddedMode.StreamingAsset);
    public static BundleDistributionMode Remote => new(true, BundleEmbeddedMode.None);
}
