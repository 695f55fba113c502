using Quorvik.UI;

/// <summary>Light and air.</summary>
sealed class CheatLightingSubMenu : Component
{
    SuperToggle m_fogToggle = null!;
    Slider m_fogDensitySlider = null!;
    SmartTextInputField m_fogDensityInputField = null!;

    public static Box Build()
    {
        var page = new CheatLightingSubMenu();
        return CheatUi.Page(page,
            CheatUi.Heading("Fog"),
            CheatUi.Switch("Fog", static isOn => Lighting.World.Fog.On = isOn, out page.m_fogToggle),
            CheatUi.Slider("Density", 0, 0.1f, out page.m_fogDensitySlider, out page.m_fogDensityInputField));
    }

    protected override void OnEnable()
    {
        var fog = Lighting.World.Fog;
        m_fogToggle.SetIsOnWithoutNotify(fog.On);
        CheatTerrainSubMenu.Show(m_fogDensitySlider, m_fogDensityInputField, fog.Density);
        CheatTerrainSubMenu.HookUpSliderEvent(m_fogDensitySlider, m_fogDensityInputField, value => fog.Density = value);
    }
}
