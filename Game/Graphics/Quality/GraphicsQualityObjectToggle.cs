/// <summary>Shows its object only above or only below a certain graphics quality.</summary>
sealed class GraphicsQualityObjectToggle : Component
{
    public required int QualitySetting { get; init; }
    /// <summary>
    /// When true, the object is shown while QualitySetting is greater than the current level; otherwise while it is less.
    /// </summary>
    public bool UseGreaterThan { get; init; }

    protected override void OnCreate()
    {
        Quality.Changed += UpdateToggle;
        UpdateToggle(0, Quality.Current);
    }

    void UpdateToggle(int previousLevel, int currentLevel) =>
        Owner.Active = UseGreaterThan ? currentLevel < QualitySetting : currentLevel > QualitySetting;
}
