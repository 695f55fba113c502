namespace Quorvik.Localisation;

/// <summary>A source of texts: which languages it has, and how it ranks against other sources.</summary>
public abstract class LocalisationManifest(IReadOnlyList<string> supportedLanguages)
{
    public const string ASSET_NAME_FORMAT = "strings_{0}", SPRITE_ASSET_NAME_FORMAT = "sprites_{0}";

    /// <summary>Of two sources with the same key the higher one counts.</summary>
    public int SortingOrder { get; init; } = 1;
    public IReadOnlyList<string> SupportedLanguages => supportedLanguages;

    /// <summary>Null when it cannot be had. Only called for supported languages: no other name ever becomes part of a path.</summary>
    public abstract Task<LocalisationTables?> LoadAsync(string language);
}
