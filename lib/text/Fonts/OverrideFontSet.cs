namespace Quorvik.UI;

/// <summary>Fonts that take the place of others of the same names while their set is active.</summary>
public sealed record OverrideFontSet<TFont>(string Name, params (string Key, TFont Font)[] Fonts);
