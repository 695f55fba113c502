namespace Quorvik.UI;

/// <summary>Fonts that replace others with the same names while this set is active.</summary>
public sealed record OverrideFontSet<TFont>(string Name, params (string Key, TFont Font)[] Fonts);
