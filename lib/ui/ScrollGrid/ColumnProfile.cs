namespace Quorvik.UI;

/// <summary>The columns for views that are wider than WidthGreaterThan. If several profiles match, the last one is used.</summary>
public readonly record struct ColumnProfile(float WidthGreaterThan, params ColumnPreference[] ColumnPreferences)
{
    /// <summary>Creates a profile with columns of equal width.</summary>
    public static ColumnProfile Equal(int columns, float widthGreaterThan = 0) =>
        new(widthGreaterThan, Enumerable.Repeat(ColumnPreference.Flexible, columns).ToArray());
}

/// <summary>A fixed width in units, or a share of the remaining width.</summary>
public readonly record struct ColumnPreference(int Width, bool IsFixed)
{
    public static readonly ColumnPreference Flexible = new(1, false);
}
