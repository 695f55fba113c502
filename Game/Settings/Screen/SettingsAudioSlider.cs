namespace Hx.Settings;

/// <summary>
/// A volume slider with a switch that mutes the sound and restores the former volume. Enter toggles the switch too, as the arrow keys move
/// the slider.
/// </summary>
sealed class SettingsAudioSlider : SettingsToggle
{
    const int MIN_SLIDER_THRESHOLD = 10, Loudest = 100;
    const float MutedAlpha = 0.45f;

    readonly Box m_box;
    readonly Slider m_slider;
    readonly CanvasGroup m_shade = new();
    int m_latestValue = 1;

    SettingsAudioSlider()
    {
        m_box = Ui.Slider("Volume", 0, OnSliderValueChanged, 0, Loudest, whole: true);
        m_box.Add(m_shade);
        m_box.Add(new Mute(OnTogglePressed));
        Toggle.ForPointersOnly = true;
        m_slider = m_box.Get<Slider>()!;
    }

    public static new Box Build()
    {
        var row = new SettingsAudioSlider();
        return row.Frame(row.m_box, row.Switch);
    }

    public override void Show(SettingsItem settingsItem)
    {
        m_latestValue = settingsItem.IntValue;
        m_box.Name = $"{settingsItem.SettingType}";
        base.Show(settingsItem);
    }

    public override void Refresh()
    {
        m_slider.SetSilently(Item.IntValue);
        m_shade.Alpha = Item.BoolValue ? 1 : MutedAlpha;
        base.Refresh();
    }

    public void OnSliderValueChanged(float position)
    {
        m_latestValue = (int)MathF.Round(Math.Clamp(position, -Loudest, Loudest));
        Item.SetValue(m_latestValue);
        Refresh();
    }

    /// <summary>Switches between muted and the former volume. A muted volume is stored as a negative number.</summary>
    public override void OnTogglePressed()
    {
        base.OnTogglePressed();
        OnSliderValueChanged(Item.BoolValue ? Math.Max(Math.Abs(m_latestValue), MIN_SLIDER_THRESHOLD) : -m_latestValue);
    }

    sealed class Mute(Action pressed) : Component, ISubmit
    {
        public void OnSubmit() => pressed();
    }
}
