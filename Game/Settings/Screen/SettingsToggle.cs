using Quorvik.UI;

namespace Hx.Settings;

/// <summary>A setting that is on or off.</summary>
class SettingsToggle : ASettingsBehaviour
{
    const float SwitchWidth = 72;

    readonly Box m_subText = Ui.Text(Words.Of(""), TextSize.Small, Align.Left, Palette.InkSoft);

    protected SettingsToggle()
    {
        Lines.Add(m_subText);
        Switch = Ui.Switch("Switch", false, _ => OnTogglePressed());
        Switch.Add(new LayoutElement { Preferred = new(SwitchWidth, 40), Flexible = Vector2.Zero });
        Toggle = Switch.Get<SuperToggle>()!;
    }

    protected SettingsItem Item { get; private set; } = null!;
    protected Box Switch { get; }
    protected SuperToggle Toggle { get; }

    public static Box Build()
    {
        var row = new SettingsToggle();
        return row.Frame(row.Switch);
    }

    public override void Show(SettingsItem settingsItem)
    {
        // The setting can also change while this row is open: F11 switches to the full screen.
        Item?.SettingChangedEvent -= OnSettingChanged;
        Item = settingsItem;
        Item.SettingChangedEvent += OnSettingChanged;
        ShowName(IconOf(settingsItem), settingsItem.TextKey);
        m_subText.Active = !string.IsNullOrWhiteSpace(settingsItem.SubTextKey);
        m_subText.Get<LocaliseSmartText>()!.Key = settingsItem.SubTextKey;
        Switch.Name = $"{settingsItem.SettingType} switch";
        Refresh();
    }

    /// <summary>Shows the current value of the setting.</summary>
    public virtual void Refresh() => Toggle.SetIsOnWithoutNotify(Item.BoolValue);

    public virtual void OnTogglePressed()
    {
        Item.Toggle();
        Refresh();
    }

    protected override void OnDestroy() => Item?.SettingChangedEvent -= OnSettingChanged;

    void OnSettingChanged(SettingsItem item) => Refresh();
}
