namespace Quorvik.UI;

/// <summary>Which families draw the letters of a language that our own fonts lack, the best first.</summary>
/// <param name="Language">"default" for all that have no rule of their own.</param>
public sealed record LanguageSpecificFontFiles(string Language, params FontFamily[] FontFamilies);
