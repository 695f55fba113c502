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
    /// <summary>The file, for a bundle that came with the game.</summary>
    [JsonIgnore] public string? LocalPath { get; init; }
}
