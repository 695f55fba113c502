namespace Quorvik.UI;

/// <summary>A family of fonts: one of the system's, or one that comes with the game.</summary>
public sealed record FontFamily(string FamilyName)
{
    /// <summary>What its cuts are called; nothing for one that it lacks.</summary>
    public string NormalStyle { get; init; } = "Regular";
    public string ItalicStyle { get; init; } = "Italic";
    public string BoldStyle { get; init; } = "Bold";
    public string BoldItalicStyle { get; init; } = "Bold Italic";

    /// <summary>Set when it comes with the game: its files lie in the content folder as "THIS-STYLE.ttf".</summary>
    public string EmbeddedFontGUID { get; init; } = "";

    public static implicit operator FontFamily(string familyName) => new(familyName);
}
