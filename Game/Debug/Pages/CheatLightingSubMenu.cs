using Quorvik.UI;

/// <summary>Page for light and fog.</summary>
sealed class CheatLightingSubMenu : Component
{
    const int MostLights = 8;
    const float Farthest = 3000, Thickest = 0.1f;

    static readonly FogMode[] s_fogModes = Enum.GetValues<FogMode>();

    DropDown m_mainLightDropdown = null!, m_mainLightShadowResolutionDropdown = null!, m_additionalLightsDropdown = null!,
        m_fogModeDropdown = null!;
    SuperToggle m_mainLightCastShadowsToggle = null!, m_additionalLightsCastShadowsToggle = null!, m_fogToggle = null!;
    Slider m_additionalLightsPerObjectLimitSlider = null!, m_fogStartSlider = null!, m_fogEndSlider = null!, m_fogDensitySlider = null!;
    SmartTextInputField m_additionalLightsPerObjectLimitInputField = null!, m_fogStartInputField = null!, m_fogEndInputField = null!,
        m_fogDensityInputField = null!;

    public static Box Build()
    {
        var page = new CheatLightingSubMenu();
        return CheatUi.Page(page,
            CheatUi.Heading("Fog"),
            CheatUi.Switch("Fog", static isOn => ChosenFog.Change(fog => fog.On = isOn), out page.m_fogToggle),
            CheatUi.DropDown("Fog mode", chosen => page.UpdateFogMode(s_fogModes[chosen]), out page.m_fogModeDropdown),
            CheatUi.Slider("Fog start", 0, Farthest, out page.m_fogStartSlider, out page.m_fogStartInputField),
            CheatUi.Slider("Fog end", 0, Farthest, out page.m_fogEndSlider, out page.m_fogEndInputField),
            CheatUi.Slider("Fog density", 0, Thickest, out page.m_fogDensitySlider, out page.m_fogDensityInputField),
            CheatUi.Heading("Sun"),
            CheatUi.DropDown("Main light", static chosen => RendererRows.Now.Sun = (LightUse)chosen, out page.m_mainLightDropdown),
            CheatUi.Switch("Casts shadows", static isOn => RendererRows.Now.SunShadows = isOn, out page.m_mainLightCastShadowsToggle),
            RendererRows.ShadowSize("Shadow resolution", out page.m_mainLightShadowResolutionDropdown),
            CheatUi.Heading("Lamps and other lights"),
            CheatUi.DropDown("Additional lights", static chosen => RendererRows.Now.NearLights = (LightUse)chosen,
                out page.m_additionalLightsDropdown),
            CheatUi.Slider("Most lights", 0, MostLights, out page.m_additionalLightsPerObjectLimitSlider,
                out page.m_additionalLightsPerObjectLimitInputField),
            CheatUi.Switch("Cast shadows", static isOn => RendererRows.Now.ExtraShadows = isOn,
                out page.m_additionalLightsCastShadowsToggle),
            RendererRows.DropDown("Their shadow resolution", RendererRows.ShadowSizes),
            CheatUi.Heading("Reflections"),
            RendererRows.Switch("Probe blending"),
            RendererRows.Switch("Box projection"),
            RendererRows.DropDown("SH evaluation", "Corners (0)", "Pixels (1)"));
    }

    /// <summary>Linear fog has a start and an end, the other modes have a density.</summary>
    public void UpdateFogMode(FogMode mode)
    {
        ChosenFog.Change(fog => fog.Mode = mode);
        ShowFogRows(mode);
    }

    protected override void OnCreate()
    {
        m_mainLightDropdown.Options = m_additionalLightsDropdown.Options = RendererRows.Options<LightUse>();
        m_fogModeDropdown.Options = RendererRows.Options<FogMode>();
        m_additionalLightsPerObjectLimitSlider.Whole = true;
        Bind(m_fogStartSlider, m_fogStartInputField, Farthest, static (fog, value) => fog.Start = value);
        Bind(m_fogEndSlider, m_fogEndInputField, Farthest, static (fog, value) => fog.End = value);
        Bind(m_fogDensitySlider, m_fogDensityInputField, Thickest, static (fog, value) => fog.Density = value);
        CheatTerrainSubMenu.HookUpSliderEvent(m_additionalLightsPerObjectLimitSlider, m_additionalLightsPerObjectLimitInputField,
            static value => RendererRows.Now.ExtraLights = (int)Math.Clamp(value, 0, MostLights));
        Quality.Changed += OnQualityChanged;
    }

    protected override void OnEnable() => Refresh();

    void OnQualityChanged(int before, int now) => Refresh();

    static void Bind(Slider slider, SmartTextInputField field, float most, Action<Fog, float> set) =>
        CheatTerrainSubMenu.HookUpSliderEvent(slider, field, value => ChosenFog.Change(fog => set(fog, Math.Clamp(value, 0, most))));

    void Refresh()
    {
        var level = RendererRows.Now;
        m_mainLightDropdown.Show((int)level.Sun);
        m_mainLightCastShadowsToggle.SetIsOnWithoutNotify(level.SunShadows);
        RendererRows.ShowShadowSize(m_mainLightShadowResolutionDropdown);
        m_additionalLightsDropdown.Show((int)level.NearLights);
        CheatTerrainSubMenu.Show(m_additionalLightsPerObjectLimitSlider, m_additionalLightsPerObjectLimitInputField, level.ExtraLights);
        m_additionalLightsCastShadowsToggle.SetIsOnWithoutNotify(level.ExtraShadows);
        var fog = ChosenFog.AtCamera();
        m_fogToggle.SetIsOnWithoutNotify(fog.On);
        m_fogModeDropdown.Show(Math.Max(Array.IndexOf(s_fogModes, fog.Mode), 0));
        ShowFogRows(fog.Mode);
        CheatTerrainSubMenu.Show(m_fogStartSlider, m_fogStartInputField, fog.Start);
        CheatTerrainSubMenu.Show(m_fogEndSlider, m_fogEndInputField, fog.End);
        CheatTerrainSubMenu.Show(m_fogDensitySlider, m_fogDensityInputField, fog.Density);
    }

    void ShowFogRows(FogMode mode)
    {
        bool isLinear = mode == FogMode.Linear;
        RowOf(m_fogStartSlider).Active = RowOf(m_fogEndSlider).Active = isLinear;
        RowOf(m_fogDensitySlider).Active = !isLinear;
    }

    static SceneObject RowOf(Slider slider) => slider.Transform.Parent!.Owner;
}
