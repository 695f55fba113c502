using System.Globalization;
using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Page for the quality levels and their settings. Changes aren't saved.</summary>
sealed class CheatGraphicsQualityMenu : Component
{
    const float LeastScale = 0.1f, MostScale = 2, LeastBias = 0.05f, MostBias = 10, MostShadowDistance = 1000;
    const int MostDetails = 8, MostMips = 12, MostCascades = 4;
    /// <summary>With fewer frames per second, the menu itself would be hard to use; 0 means no limit.</summary>
    const int LeastRate = 10, MostRate = 1000;

    readonly Dictionary<(string Name, int Index), CheatGraphicsQualityLevelToggle> m_qualityLevelToToggleMap = [];
    SuperToggleGroup m_group = null!;
    SmartTextInputField m_lodBiasInputField = null!, m_maxLodLevelInputField = null!, m_globalMipMapInputField = null!,
        m_targetFramerateInputField = null!, m_shadowCascadeCountInputField = null!, m_shadowDistanceInputField = null!,
        m_renderScaleInputField = null!;
    DropDown m_shadowQualityDropdown = null!, m_shadowResolutionDropdown = null!, m_upscalingFilterDropdown = null!,
        m_lodCrossfadeDropdown = null!;
    Slider m_renderScaleSlider = null!;
    SuperToggle m_batcherToggle = null!;

    public static Box Build()
    {
        var page = new CheatGraphicsQualityMenu();
        return CheatUi.Page(page,
            new Box("Levels") { new Row { Spacing = Gap.Tight, Alignment = Align.Left }, new SuperToggleGroup().As(out page.m_group) },
            CheatUi.Slider("Render scale", LeastScale, MostScale, out page.m_renderScaleSlider, out page.m_renderScaleInputField),
            CheatUi.DropDown("Upscaling filter", page.With<int>((level, chosen) => level.Upscaling = (Filter)chosen),
                out page.m_upscalingFilterDropdown),
            CheatUi.Number("Target frame rate", static value => Display.TargetRate = value < 1 ? 0 : Whole(value, LeastRate, MostRate),
                out page.m_targetFramerateInputField),
            CheatUi.Switch("Batching", page.With<bool>((level, isOn) => level.Batches = isOn), out page.m_batcherToggle),
            CheatUi.Heading("Detail"),
            CheatUi.Number("LOD bias", page.With<float>((level, value) => level.DetailBias = Math.Clamp(value, LeastBias, MostBias)),
                out page.m_lodBiasInputField),
            CheatUi.Number("Maximum LOD level", page.With<float>((level, value) => level.DetailsLeftOut = Whole(value, 0, MostDetails)),
                out page.m_maxLodLevelInputField),
            CheatUi.DropDown("LOD cross-fade", chosen => page.SetLodCrossfadeAndType(chosen, page.GetCurrentPipeline()),
                out page.m_lodCrossfadeDropdown),
            CheatUi.Number("Global mip-map limit", static value => Quality.TextureMipsLeftOut = Whole(value, 0, MostMips),
                out page.m_globalMipMapInputField),
            CheatUi.Heading("Shadows"),
            CheatUi.DropDown("Shadow quality", page.With<int>((level, chosen) => level.Shadows = (ShadowUse)chosen),
                out page.m_shadowQualityDropdown),
            RendererRows.ShadowSize("Shadow resolution", out page.m_shadowResolutionDropdown),
            CheatUi.Number("Shadow distance",
                page.With<float>((level, value) => level.ShadowDistance = Math.Clamp(value, 1, MostShadowDistance)),
                out page.m_shadowDistanceInputField),
            CheatUi.Number("Shadow cascades", page.With<float>((level, value) => level.ShadowCascades = Whole(value, 1, MostCascades)),
                out page.m_shadowCascadeCountInputField),
            RendererRows.DropDown("Shadow mask", "Baked (0)", "Mixed (1)"));
    }

    public void SetQualityLevel(int level)
    {
        Quality.Current = level;
        Refresh();
        Log.Info(LogID.HX_CORE, "Graphics Quality Set To {0} ({1})", Quality.Levels[level].Name, level);
    }

    public void SelectCurrentQualityLevel() =>
        m_qualityLevelToToggleMap[(Quality.Levels[Quality.Current].Name, Quality.Current)].Toggle.IsOn = true;

    /// <summary>Returns null and logs an error when the current level has no settings.</summary>
    public QualityLevel? GetCurrentPipeline()
    {
        if (Quality.Current < Quality.Levels.Count) return Quality.Levels[Quality.Current];
        Log.Error(LogID.GRAPHICS, "Render Pipeline for Quality Level {0} is Null", Quality.Current);
        return null;
    }

    public void SetLodCrossfadeAndType(int position, QualityLevel? pipeline) =>
        pipeline?.DetailFades = m_lodCrossfadeDropdown.Options[position] != "None";

    protected override void OnCreate()
    {
        // Shows the values that apply after out-of-range input was corrected.
        foreach (var field in (SmartTextInputField[])[m_lodBiasInputField, m_maxLodLevelInputField, m_globalMipMapInputField,
            m_targetFramerateInputField, m_shadowCascadeCountInputField, m_shadowDistanceInputField])
            field.OnEndEdit = _ => Refresh();
    }

    protected override void OnEnable()
    {
        SetUpLevels();
        SelectCurrentQualityLevel();
        m_upscalingFilterDropdown.Options = RendererRows.Options<Filter>();
        m_shadowQualityDropdown.Options = RendererRows.Options<ShadowUse>();
        m_lodCrossfadeDropdown.Options = ["None", "Dithered (0)"];
        Refresh();
    }

    static int Whole(float value, int least, int most) => (int)Math.Clamp(value, least, most);

    /// <summary>Creates one toggle per level, only once.</summary>
    void SetUpLevels()
    {
        for (int i = 0; i < Quality.Levels.Count; i++)
        {
            string name = Quality.Levels[i].Name;
            if (m_qualityLevelToToggleMap.ContainsKey((name, i))) continue;
            var toggle = CheatGraphicsQualityLevelToggle.Build(m_group);
            toggle.Initialise(name, i, SetQualityLevel);
            m_qualityLevelToToggleMap[(name, i)] = toggle;
            m_group.Owner.Add(toggle.Owner);
        }
    }

    void Refresh()
    {
        Show(m_maxLodLevelInputField, GetCurrentPipeline()?.DetailsLeftOut);
        Show(m_globalMipMapInputField, Quality.TextureMipsLeftOut);
        Show(m_targetFramerateInputField, Display.TargetRate);
        if (GetCurrentPipeline() is not { } level) return;
        m_lodBiasInputField.SetTextWithoutNotify(level.DetailBias.ToString("0.00", CultureInfo.CurrentCulture));
        m_shadowDistanceInputField.SetTextWithoutNotify(level.ShadowDistance.ToString("0.0", CultureInfo.CurrentCulture));
        Show(m_shadowCascadeCountInputField, level.ShadowCascades);
        m_shadowQualityDropdown.Show((int)level.Shadows);
        RendererRows.ShowShadowSize(m_shadowResolutionDropdown);
        CheatTerrainSubMenu.Show(m_renderScaleSlider, m_renderScaleInputField, level.RenderScale);
        CheatTerrainSubMenu.HookUpSliderEvent(m_renderScaleSlider, m_renderScaleInputField,
            With<float>((now, value) => now.RenderScale = Math.Clamp(value, LeastScale, MostScale)));
        m_lodCrossfadeDropdown.Show(level.DetailFades ? 1 : 0);
        m_upscalingFilterDropdown.Show((int)level.Upscaling);
        m_batcherToggle.SetIsOnWithoutNotify(level.Batches);
    }

    static void Show(SmartTextInputField field, int? value) => field.SetTextWithoutNotify($"{value}");

    /// <summary>Returns an action that changes the settings of the level that is current when it is called.</summary>
    Action<T> With<T>(Action<QualityLevel, T> change) => value =>
    {
        if (GetCurrentPipeline() is { } level) change(level, value);
    };
}
