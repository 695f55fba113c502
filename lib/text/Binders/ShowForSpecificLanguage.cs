using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>Shows its object only in some languages.</summary>
public sealed class ShowForSpecificLanguage(params string[] whichLanguages) : Component
{
    protected override void OnCreate()
    {
        // Also heard while it is hidden, or it would never come back.
        LocalisationManager.OnLanguageChangedEvent += LanguageChanged;
        LanguageChanged();
    }

    protected override void OnDestroy() => LocalisationManager.OnLanguageChangedEvent -= LanguageChanged;

    void LanguageChanged() => Owner.Active = whichLanguages.Contains(LocalisationManager.Language);
}
