namespace Quorvik.Core;

/// <summary>The settings that a game gives to the libraries, one object of each kind.</summary>
public sealed class ConfigManager
{
    readonly List<object> m_allConfigs = [];

    public static ConfigManager Instance { get; private set; } = new();

    public IReadOnlyList<object> AllConfigs => m_allConfigs;

    /// <summary>The first of this type; null when the game has none.</summary>
    public T? GetConfig<T>() where T : class
    {
        foreach (object config in m_allConfigs)
            if (config is T found) return found;
        return null;
    }

    /// <summary>Takes the place of the one of its kind; the game does it in a method marked [AtStart].</summary>
    public void SetConfig(object newConfig)
    {
        var kind = TypeUtils.GetMainSubclassType(newConfig.GetType(), typeof(object))!;
        m_allConfigs.RemoveAll(kind.IsInstanceOfType);
        m_allConfigs.Add(newConfig);
    }

    public void Clear() => m_allConfigs.Clear();

    [AtStart]
    static void Reset() => Instance = new();
}
