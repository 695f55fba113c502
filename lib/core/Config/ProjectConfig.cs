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
    /// <summary>Settings of this build alone.</summary>
    public IReadOnlyList<object> Configs { get; init; } = [];

    /// <summary>The first of this type; null when there is none.</summary>
    public T? GetConfig<T>() where T : class => Configs.OfType<T>().FirstOrDefault();
    /// <summary>Of this very type, no descendant.</summary>
    public object? GetConfig(Type type) => Configs.FirstOrDefault(config => config.GetType() == type);

    [AtStart]
    static void Reset() => Instance = new();
}
