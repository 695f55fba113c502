using Quorvik.UI;

/// <summary>A volume. Its switch mutes it, and brings it back as loud as it was; so does Enter, since arrows set the volume.</summary>
sealed class SettingsAudioSlider : SettingsToggle
{
    const int MIN_SLIDER_THRESHOLD = 10, Loudest = 100;
    const float Muted = 0.45f;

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
        m_shade.Alpha = Item.BoolValue ? 1 : Muted;
        base.Refresh();
    }

    public void OnSliderValueChanged(float position)
    {
        m_latestValue = (int)MathF.Round(Math.Clamp(position, -Loudest, Loudest));
        Item.SetValue(m_latestValue);
        Refresh();
    }

    /// <summary>A muted volume is kept below 0.</summary>
    public override void OnTogglePressed() =>
        OnSliderValueChanged(Item.BoolValue ? -m_latestValue : Math.Max(Math.Abs(m_latestValue), MIN_SLIDER_THRESHOLD));

    sealed class Mute(Action pressed) : Component, ISubmit
    {
        public void OnSubmit() => pressed();
    }
}
