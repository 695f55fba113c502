using Quorvik.UI;

namespace Hx.Settings;

/// <summary>Base class of the rows in the settings: icon and name on the left, control on the right.</summary>
abstract class ASettingsBehaviour : Component
{
    public const float Height = 76;
    const float IconSize = 40;

    readonly Box m_icon = Ui.Icon("settings", IconSize);

    protected ASettingsBehaviour() => Lines.Add(Label);

    protected Box Label { get; } = Ui.Label(Words.Of(""), place: Align.Left);
    /// <summary>Contains the name and the lines below it.</summary>
    protected Box Lines { get; } = new("Lines")
    {
        new LayoutElement { Flexible = new(1, -1) }, new Column { Alignment = Align.Left, Expands = Axis.Width },
    };

    /// <summary>Shows a setting in this row. Rows are reused for different settings.</summary>
    public abstract void Show(SettingsItem settingsItem);

    protected Box Frame(params IEnumerable<SceneObject> controls) => new("Row", Pin.At(Align.Centre, 400, Height))
    {
        new ScrollGridObject { HorizontalAnchor = ScrollGridObject.Anchor.ExpandSize },
        new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Base, Alignment = Align.Left },
        this,
        m_icon,
        Lines,
        controls,
    };

    protected void ShowName(string icon, string key)
    {
        m_icon.GetBelow<Image>()!.Sprite = Skin.Icon(icon);
        var words = Label.Get<LocaliseSmartText>()!;
        words.Enabled = true;
        words.Key = key;
    }

    /// <summary>Shows a text that isn't translated.</summary>
    protected void ShowText(string text)
    {
        Label.Get<LocaliseSmartText>()!.Enabled = false;
        Label.Get<ASmartText>()!.Text = text;
    }

    protected static string IconOf(SettingsItem settingsItem) => settingsItem.SettingType switch
    {
        AudioManager.VCAType.Music => "music",
        AudioManager.VCAType.SFX => "horseshoe",
        AudioManager.VCAType.Ambience => "tree",
        AudioManager.VCAType.UI => "hand",
        AdvancedConfigType.HighQualityGraphics => "eye",
        AdvancedConfigType.FPS60 => "speed",
        AdvancedConfigType.FullScreen => "window",
        OtherSettingsType.RenameAvatar => "rider",
        OtherSettingsType.Reminders => "bell",
        OtherSettingsType.VelqorID => "horse-head",
        OtherSettingsType.RestorePurchases => "bag",
        OtherSettingsType.Subscription => "membership",
        OtherSettingsType.ManageData => "book",
        OtherSettingsType.ManageConsent => "tick",
        OtherSettingsType.PrivacyPolicy => "lock",
        OtherSettingsType.TermsOfUse => "signpost",
        OtherSettingsType.FAQ => "help",
        OtherSettingsType.CustomerSupport => "mail",
        OtherSettingsType.Credits => "heart",
        OtherSettingsType.MoreGames => "play",
        _ => "settings",
    };
}
