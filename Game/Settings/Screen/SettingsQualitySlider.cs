using Quorvik.QualitySettings;

namespace Hx.Settings;

/// <summary>
/// The graphics quality. It is applied when the settings are closed, so that the game needn't reload for each level that the slider passes.
/// </summary>
sealed class SettingsQualitySlider : ASettingsBehaviour
{
    const float LevelWidth = 120;

    readonly Box m_box;
    readonly Slider m_slider;
    readonly Box m_level = Ui.Label(Words.Of(""), place: Align.Right);
    SettingsItem m_settingsItem = null!;

    SettingsQualitySlider()
    {
        m_box = Ui.Slider("Quality", 0, OnSliderValueChanged, whole: true);
        m_slider = m_box.Get<Slider>()!;
        m_level.Add(new LayoutElement { Preferred = new(LevelWidth, -1), Flexible = Vector2.Zero });
    }

    public static Box Build()
    {
        var row = new SettingsQualitySlider();
        return row.Frame(row.m_box, row.m_level);
    }

    public override void Show(SettingsItem settingsItem)
    {
        m_settingsItem = settingsItem;
        ShowName(IconOf(settingsItem), settingsItem.TextKey);
        m_slider.Max = QualitySettingsManager.Instance.GetPlatformQualitySettings().Count - 1;
        Refresh();
    }

    public void OnSliderValueChanged(float position)
    {
        m_settingsItem.SetValue((int)position);
        Refresh();
    }

    void Refresh()
    {
        m_slider.SetSilently(m_settingsItem.IntValue);
        m_level.Get<LocaliseSmartText>()!.Key = $"settings.quality.{m_settingsItem.IntValue}";
    }
}
