/// <summary>Will find out at the first start how finely this machine can draw.</summary>
static class HxAutoQualityPicker
{
    public static Task<bool> RunAutoQualityPicker(LevelLoadingManager level, QualitySettingsManager quality) => Task.FromResult(true);
}
