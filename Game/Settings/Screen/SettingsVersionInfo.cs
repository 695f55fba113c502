using Quorvik.UI;

/// <summary>Which game this is.</summary>
sealed class SettingsVersionInfo : ASettingsBehaviour
{
    public static Box Build() => new SettingsVersionInfo().Frame();

    public override void Show(SettingsItem settingsItem)
    {
        ShowName("info", "settings.version");
        Label.Get<LocaliseSmartText>()!.UpdateParameters(BuildVersionUI.Version);
    }
}
