namespace Quorvik.Core;

/// <summary>The name and the settings of this build.</summary>
public sealed record ProjectConfig
{
    /// <summary>Set by the game in a method marked with [AtStart].</summary>
    public static ProjectConfig Instance { get; set; } = new();

    public string AppName { get; init; } = "";
    public string AppShortName { get; init; } = "";
    public string BuildNumber { get; init; } = "";
    public string BuildVersion { get; init; } = "";
    /// <summary>The identifier of the game in stores and services, such as "com.studio.game".</summary>
    public string BuildBundleIdentifier { get; init; } = "";
    /// <summary>Settings that only apply to this build.</summary>
    public IReadOnlyList<object> Configs { get; init; } = [];

    /// <summary>The first one of this type; null if there is none.</summary>
    public T? GetConfig<T>() where T : class => Configs.OfType<T>().FirstOrDefault();
    /// <summary>Exactly this type, no subclass.</summary>
    public object? GetConfig(Type type) => Configs.FirstOrDefault(config => config.GetType() == type);

    [AtStart]
    static void Reset() => Instance = new();
}
