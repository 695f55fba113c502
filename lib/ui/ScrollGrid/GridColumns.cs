namespace Quorvik.UI;

/// <summary>The positions of a grid's columns.</summary>
sealed class GridColumns
{
    float[] m_positions = [], m_widths = [];

    public int Count => m_widths.Length;
    public float Start(int column) => m_positions[column];
    public float End(int column) => m_positions[column] + m_widths[column];

    public void UpdateColumnPositions(IReadOnlyList<ColumnPreference> columns, float room, float start, float end, float spacing)
    {
        if (m_widths.Length != columns.Count) (m_positions, m_widths) = (new float[columns.Count], new float[columns.Count]);
        float given = start + end + spacing * (columns.Count - 1), shares = 0;
        foreach (var column in columns)
            if (column.IsFixed) given += column.Width;
            else shares += column.Width;
        float unit = shares < 1 ? 0 : Math.Max(room - given, 0) / shares, at = start;
        for (int i = 0; i < columns.Count; i++)
        {
            m_positions[i] = at;
            m_widths[i] = columns[i].IsFixed ? columns[i].Width : unit * columns[i].Width;
            at += m_widths[i] + spacing;
        }
    }

    /// <summary>Returns the last profile that matches the width, or a single column.</summary>
    public static IReadOnlyList<ColumnPreference> SelectColumnPreferences(IReadOnlyList<ColumnProfile> profiles, float room)
    {
        int chosen = 0;
        for (int i = 1; i < profiles.Count; i++)
            if (room > profiles[i].WidthGreaterThan) chosen = i;
        return profiles.Count > 0 && profiles[chosen].ColumnPreferences is { Length: > 0 } columns ? columns : [ColumnPreference.Flexible];
    }
}
