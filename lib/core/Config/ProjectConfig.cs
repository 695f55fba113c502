namespace Quorvik.Core;

/// <summary>What the running build is called.</summary>
public sealed record ProjectConfig
{
    /// <summary>Set by the game in a method marked [AtStart].</summary>
    public static ProjectConfig Instance { get; set; } = new();

    public string AppName { get; init; } = "";
    public string AppShortName { get; init; } = "";
    public string BuildNumber { get; init; } = "";
    public string BuildVersion { get; init; } = "";
    /// <summary>The name that stores and services know the game by: "com.studio.game".</summary>
    public string BuildBundleIdentifier { get; init; } = "";

    [AtStart]
    static void Reset() => Instance = new();
}
