/// <summary>Shows its object only above a level of quality, or only below one.</summary>
sealed class GraphicsQualityObjectToggle : Component
{
    public required int QualitySetting { get; init; }
    /// <summary>The object shows while the setting is greater than the level, instead of the other way round.</summary>
    public bool UseGreaterThan { get; init; }

    protected override void OnCreate()
    {
        Quality.Changed += UpdateToggle;
        UpdateToggle(0, Quality.Current);
    }

    protected override void OnDestroy() => Quality.Changed -= UpdateToggle;

    void UpdateToggle(int previousLevel, int currentLevel) =>
        Owner.Active = UseGreaterThan ? currentLevel < QualitySetting : currentLevel > QualitySetting;
}
