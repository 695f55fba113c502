using System.Text.Json.Serialization;

namespace Quorvik.Assets;

/// <summary>The description of a bundle, available before it is opened.</summary>
/// <param name="Needs">The bundles that it depends on directly.</param>
public sealed record AssetBundleInfo(
    [property: JsonPropertyName("name")] string AssetBundleName,
    [property: JsonPropertyName("hash")] string Hash,
    [property: JsonPropertyName("size")] long Size,
    [property: JsonPropertyName("needs")] IReadOnlyList<string> Needs)
{
    /// <summary>Part of the address on a server. Files are verified with the hash instead.</summary>
    [JsonPropertyName("crc")] public uint CRC { get; init; }
    /// <summary>Whether the whole file is read into memory before it is opened; useful if all its assets are needed at once.</summary>
    [JsonPropertyName("loadInMemory")] public bool LoadInMemory { get; init; }
    /// <summary>Null means Remote for bundles in a server's list.</summary>
    [JsonPropertyName("distribution")] public BundleDistributionMode? Distribution { get; init; }

    [JsonIgnore] public BundleDistributionMode DistributionMode => Distribution ?? BundleDistributionMode.Remote;
    [JsonIgnore] public bool IsExcluded => DistributionMode == BundleDistributionMode.None;
    /// <summary>The path of a bundle that was installed with the game.</summary>
    [JsonIgnore] public string? LocalPath { get; init; }
}
