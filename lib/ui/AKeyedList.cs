using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>
/// Base class of lists whose items have names, such as colours and fonts. An override set can replace several items at once.
/// </summary>
public abstract class AKeyedList<T>
{
    readonly Dictionary<string, T> m_items = [];
    readonly List<(string Name, Dictionary<string, T> Items)> m_overrideSets = [];

    private protected AKeyedList(IEnumerable<(string Key, T Item)> items)
    {
        foreach (var (key, item) in items) m_items.Add(key, item);
    }

    /// <summary>Raised when another override set becomes active.</summary>
    public event Action? OverrideSetChanged;

    public int OverrideSetsCount => m_overrideSets.Count;
    /// <summary>-1 if no override set is active.</summary>
    public int ActiveOverrideIndex { get; private set; } = -1;

    public void SetActiveOverride(int index)
    {
        if (index < 0 || index >= OverrideSetsCount) Log.Warning(LogID.UI, "Requested {0} set override outside bounds.", Kind);
        else Activate(index);
    }

    public void SetActiveOverride(string overrideName)
    {
        int index = m_overrideSets.FindIndex(set => set.Name == overrideName);
        if (index < 0) Log.Warning(LogID.UI, "Couldn't find {0} override set with name '{1}'", Kind, overrideName);
        else Activate(index);
    }

    public void UnsetActiveOverride() => Activate(-1);

    public bool Contains(string key) => TryGet(key, out _);

    /// <summary>What the items are, for log messages.</summary>
    private protected abstract string Kind { get; }

    private protected bool TryGet(string key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out T item) =>
        ActiveOverrideIndex >= 0 && m_overrideSets[ActiveOverrideIndex].Items.TryGetValue(key, out item)
        || m_items.TryGetValue(key, out item);

    private protected void AddOverrides(string name, IEnumerable<(string Key, T Item)> items) =>
        m_overrideSets.Add((name, items.ToDictionary(static item => item.Key, static item => item.Item)));

    private protected virtual void Announce()
    {
        OverrideSetChanged?.Invoke();
        // Texts refer to colours and fonts by name, so lay them out again.
        FontUpdateTracker.Refresh();
    }

    void Activate(int index)
    {
        ActiveOverrideIndex = index;
        Announce();
    }
}
