using System.Text.Json.Serialization;

namespace Quorvik.Assets;

/// <summary>What is known of a bundle before it is opened.</summary>
/// <param name="Needs">The bundles it builds on directly.</param>
public sealed record AssetBundleInfo(
    [property: JsonPropertyName("name")] string AssetBundleName,
    [property: JsonPropertyName("hash")] string Hash,
    [property: JsonPropertyName("size")] long Size,
    [property: JsonPropertyName("needs")] IReadOnlyList<string> Needs)
{
    /// <summary>A part of the address on a server; the hash is what is checked.</summary>
    [JsonPropertyName("crc")] public uint CRC { get; init; }
    /// <summary>The whole file is read before it is opened, for one whose assets are all needed at once.</summary>
    [JsonPropertyName("loadInMemory")] public bool LoadInMemory { get; init; }
    /// <summary>A server's list need not say that its bundles lie on the server.</summary>
    [JsonPropertyName("distribution")] public BundleDistributionMode? Distribution { get; init; }

    [JsonIgnore] public BundleDistributionMode DistributionMode => Distribution ?? BundleDistributionMode.Remote;
    [JsonIgnore] public bool IsExcluded => DistributionMode == BundleDistributionMode.None;
    /// <summary>The file, for a bundle that came with the game.</summary>
    [JsonIgnore] public string? LocalPath { get; init; }
}
