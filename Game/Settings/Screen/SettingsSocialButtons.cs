namespace Hx.Settings;

/// <summary>Buttons for three social media pages.</summary>
sealed class SettingsSocialButtons : ASettingsBehaviour
{
    public static Box Build() => new SettingsSocialButtons().Frame(
        Ui.Button(Words.Of("settings.social.photos"), OpenInsta, "Photos", "photo"),
        Ui.Button(Words.Of("settings.social.people"), OpenFacebook, "People", "friends"),
        Ui.Button(Words.Of("settings.social.clips"), OpenTikTok, "Clips", "play"));

    public override void Show(SettingsItem settingsItem) => ShowName("friends", "settings.social");

    static void OpenInsta() => SettingsManager.OpenURL(HxLinks.Socials_Instagram).Forget();
    static void OpenFacebook() => SettingsManager.OpenURL(HxLinks.Socials_Facebook).Forget();
    static void OpenTikTok() => SettingsManager.OpenURL(HxLinks.Socials_TikTok).Forget();
}
