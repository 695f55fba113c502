namespace Hx.Settings;

/// <summary>Shows the version of the game.</summary>
sealed class SettingsVersionInfo : ASettingsBehaviour
{
    public static Box Build() => new SettingsVersionInfo().Frame();

    public override void Show(SettingsItem settingsItem)
    {
        ShowName("info", "settings.version");
        Label.Get<LocaliseSmartText>()!.UpdateParameters(BuildVersionUI.Version);
    }
}
