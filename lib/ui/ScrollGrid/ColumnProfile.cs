namespace Quorvik.UI;

/// <summary>The columns of a grid whose view is wider than so many units; the last profile that fits counts.</summary>
public readonly record struct ColumnProfile(float WidthGreaterThan, params ColumnPreference[] ColumnPreferences)
{
    /// <summary>So many columns of the same width.</summary>
    public static ColumnProfile Equal(int columns, float widthGreaterThan = 0) =>
        new(widthGreaterThan, Enumerable.Repeat(ColumnPreference.Flexible, columns).ToArray());
}

/// <summary>A width in units, or a share of what is left.</summary>
public readonly record struct ColumnPreference(int Width, bool IsFixed)
{
    public static readonly ColumnPreference Flexible = new(1, false);
}
