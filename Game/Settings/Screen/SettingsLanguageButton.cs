using Quorvik.Localisation;

namespace Hx.Settings;

/// <summary>Shows the current language and opens the list of languages.</summary>
sealed class SettingsLanguageButton : ASettingsBehaviour
{
    public static Box Build() => new SettingsLanguageButton().Frame(
        Ui.Button(Words.Of("settings.edit_button"), LanguageSelectPopup.Launch, "SelectLanguage"));

    public override void Show(SettingsItem settingsItem)
    {
        ShowName("chat", "");
        ShowText(LocalisationManager.Instance.CurrentLanguageDetails.Title);
    }
}
