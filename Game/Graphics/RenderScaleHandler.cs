/// <summary>Limits the vertical resolution of the 3D view in large windows; the interface keeps the full resolution.</summary>
sealed class RenderScaleHandler : Component
{
    readonly Dictionary<QualityLevel, float> m_startingRenderScaleForQuality = [];

    /// <summary>In pixels. BootScene sets it.</summary>
    public float MaxResolution { get; init; } = 1080;

    protected override void OnEnable()
    {
        Quality.Changed += OnQualityChanged;
        Display.Changed += Refresh;
        Refresh();
    }

    protected override void OnDisable()
    {
        Quality.Changed -= OnQualityChanged;
        Display.Changed -= Refresh;
        foreach (var (level, scale) in m_startingRenderScaleForQuality) level.RenderScale = scale;
        m_startingRenderScaleForQuality.Clear();
    }

    void OnQualityChanged(int before, int now) => Refresh();

    void Refresh()
    {
        if (Quality.Levels.Count == 0 || Display.Size.Y < 1) return;
        var level = Quality.Levels[Quality.Current];
        m_startingRenderScaleForQuality.TryAdd(level, level.RenderScale);
        level.RenderScale = m_startingRenderScaleForQuality[level] * Math.Min(1, MaxResolution / Display.Size.Y);
    }
}
