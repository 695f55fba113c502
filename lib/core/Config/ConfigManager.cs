namespace Quorvik.Core;

/// <summary>The settings that a game gives to the libraries, one object for each of their types.</summary>
public sealed class ConfigManager
{
    public static ConfigManager Instance { get; private set; } = new();

    /// <summary>Filled by the game in a method marked [AtStart].</summary>
    public List<object> AllConfigs { get; } = [];

    /// <summary>The first of this type; null when the game has none.</summary>
    public T? GetConfig<T>() where T : class
    {
        foreach (object config in AllConfigs)
            if (config is T found) return found;
        return null;
    }

    [AtStart]
    static void Reset() => Instance = new();
}
