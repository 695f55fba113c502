using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Replaces the game's fonts for certain languages.</summary>
sealed class LanguageGlobalFontSwitcher : Component
{
    /// <summary>If a language occurs several times, its first entry is used.</summary>
    public IReadOnlyList<LanguageFontOverride> LanguageFontOverrides { get; init; } = [];

    public void OnLanguageChanged()
    {
        if (GlobalSdfFontList.Instance is not { } fonts) return;
        // Frees the fallback fonts, as the glyphs of each script need as much memory as those of the main font.
        fonts.ReleaseFallbacks();
        string language = LocalisationManager.Instance.CurrentLanguage;
        foreach (var entry in LanguageFontOverrides)
        {
            if (entry.Language != language) continue;
            fonts.SetActiveOverride(entry.Override);
            return;
        }
        fonts.UnsetActiveOverride();
    }

    protected override void OnCreate()
    {
        LocalisationManager.OnLanguageChangedEvent += OnLanguageChanged;
        if (LocalisationManager.Exists) OnLanguageChanged();
    }

    public sealed record LanguageFontOverride(string Language, string Override);
}
