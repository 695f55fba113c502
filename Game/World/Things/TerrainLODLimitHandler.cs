using Quorvik.Core;
using Quorvik.QualitySettings;

/// <summary>Limits the level of detail of the terrain depending on the graphics quality.</summary>
sealed class TerrainLODLimitHandler : SceneSingleton<TerrainLODLimitHandler>
{
    public required Terrain[] Terrains { get; init; }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (QualitySettingsManager.Exists) QualitySettingsManager.Instance.OnQualitySettingChanged += Apply;
        Apply(Quality.Current);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (QualitySettingsManager.Exists) QualitySettingsManager.Instance.OnQualitySettingChanged -= Apply;
    }

    void Apply(int quality)
    {
        foreach (var terrain in Terrains) terrain.DetailLimit = Quality.Levels.Count - 1 - quality;
    }
}
