namespace Quorvik.UI;

/// <summary>The fallback fonts for a language, best first.</summary>
/// <param name="Language">"default" for all languages without their own entry.</param>
public sealed record LanguageSpecificFontFiles(string Language, params FontFamily[] FontFamilies);
