using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Gives some languages fonts of their own: a set of overrides of the game's fonts, by name.</summary>
sealed class LanguageGlobalFontSwitcher : Component
{
    /// <summary>The first entry of a language counts.</summary>
    public IReadOnlyList<LanguageFontOverride> LanguageFontOverrides { get; init; } = [];

    public void OnLanguageChanged()
    {
        if (GlobalSdfFontList.Instance is not { } fonts) return;
        // Each script takes as much as all our own letters.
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

    protected override void OnDestroy() => LocalisationManager.OnLanguageChangedEvent -= OnLanguageChanged;

    public sealed record LanguageFontOverride(string Language, string Override);
}
