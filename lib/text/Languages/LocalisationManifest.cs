namespace Quorvik.Localisation;

/// <summary>A source of texts: which languages it has, and how it ranks against other sources.</summary>
public abstract class LocalisationManifest(IReadOnlyList<string> supportedLanguages)
{
    public const string ASSET_NAME_FORMAT = "strings_{0}", SPRITE_ASSET_NAME_FORMAT = "sprites_{0}";

    /// <summary>Of two sources with the same key the higher one counts.</summary>
    public int SortingOrder { get; init; } = 1;
    public IReadOnlyList<string> SupportedLanguages => supportedLanguages;
    /// <summary>The one that was asked for last.</summary>
    public string ActiveLanguage { get; private set; } = "";
    /// <summary>Null when there are none.</summary>
    public StringTableData? LoadedData { get; protected set; }
    public ASpriteTableData? LoadedSpriteData { get; protected set; }

    /// <summary>Only called for supported languages: no other name ever becomes part of a path.</summary>
    public virtual void SetActiveLanguage(string language) => ActiveLanguage = language;
    /// <summary>Reads the tables of the active language, as far as there are any.</summary>
    public abstract Task LoadAsync();
    /// <summary>Forgets the tables.</summary>
    public void Unload() => (LoadedData, LoadedSpriteData) = (null, null);
    /// <summary>Gives back what the active language was loaded from.</summary>
    public virtual void CleanUp() { }

    /// <summary>For another language beside this one.</summary>
    internal LocalisationManifest Copy() => (LocalisationManifest)MemberwiseClone();
}
