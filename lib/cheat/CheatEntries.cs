/*
 * Turns the flat list of buttons into the rows of one menu group. Collect rebuilds the list on
 * each call, and Count and the indexer then read it by row number. Buttons exactly at the path
 * become entries, while deeper ones only contribute the subgroup that leads to them.
 */
namespace Quorvik.Cheat;

/// <summary>The contents of a menu group: its buttons and subgroups.</summary>
sealed class CheatEntries
{
    readonly List<Entry> m_entries = [];

    /// <summary>Without a button the entry is a group, which opens Path.</summary>
    public readonly record struct Entry(string Label, string Path, ICreatesCheatButton? Button);

    public int Count => m_entries.Count;
    public Entry this[int number] => m_entries[number];

    /// <summary>Sorted by priority, then by label.</summary>
    public void Collect(string path, IReadOnlyList<ICreatesCheatButton> all)
    {
        m_entries.Clear();
        // The slash keeps "A" from matching "AB/C".
        string within = path.Length == 0 ? "" : path + "/";
        foreach (var button in all)
        {
            if (button.Path == path) m_entries.Add(new(button.Label, path, button));
            else if (button.Path.StartsWith(within, StringComparison.Ordinal))
            {
                // For path "A" and a button at "A/B/C", end is 3, so the group is "A/B" with the
                // label "B".
                int end = button.Path.IndexOf('/', within.Length);
                string group = end < 0 ? button.Path : button.Path[..end];
                if (!m_entries.Exists(entry => entry.Button == null && entry.Path == group))
                    m_entries.Add(new(group[within.Length..], group, null));
            }
        }
        m_entries.Sort(static (one, other) =>
        {
            int order = (one.Button?.Priority ?? 0).CompareTo(other.Button?.Priority ?? 0);
            return order != 0 ? order : string.Compare(one.Label, other.Label, StringComparison.OrdinalIgnoreCase);
        });
    }
}
