namespace Quorvik.Core;

/// <summary>The settings that the game passes to the libraries, one object per type.</summary>
public sealed class ConfigManager
{
    readonly List<object> m_allConfigs = [];

    public static ConfigManager Instance { get; private set; } = new();

    public IReadOnlyList<object> AllConfigs => m_allConfigs;

    /// <summary>The first one of this type; null if there is none.</summary>
    public T? GetConfig<T>() where T : class
    {
        foreach (object config in m_allConfigs)
            if (config is T found) return found;
        return null;
    }

    /// <summary>Replaces the settings of the same type. Call it in a method marked with [AtStart].</summary>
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
