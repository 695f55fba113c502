using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.QualitySettings;

/// <summary>Finds out at the first start how finely this machine can draw the valley.</summary>
sealed class HxAutoQualityPicker : SceneSingleton<HxAutoQualityPicker>
{
    public const string BENCHMARK_SCENE = "SettingsAutoPicker";

    /// <summary>How often this start of the game has measured.</summary>
    public static int Runs { get; private set; }

    public float TargetFrametime { get; init; } = 0.036363635f;
    public int SampleFrames { get; init; } = 60;

    /// <summary>A step of the start; with a level that was chosen before, it has nothing to do.</summary>
    public static async Task<bool> RunAutoQualityPicker(LevelLoadingManager levelLoadingManager,
        QualitySettingsManager qualitySettingsManager)
    {
        if (qualitySettingsManager.SettingsLoaded) return true;
        var active = Scenes.Active;
        if (levelLoadingManager.EnvironmentScene is { } environment) Scenes.Active = environment;
        try
        {
            var scene = await Scenes.Load(BENCHMARK_SCENE);
            if (!Exists)
            {
                Log.Error(LogID.GRAPHICS, "HxAutoQualityPicker Missing from the benchmark scene!");
                return false;
            }
            try { await Instance.Run(); }
            finally { await Scenes.Unload(scene); }
        }
        finally { Scenes.Active = active; }
        return true;
    }

    public async Task Run()
    {
        using var view = LevelLoadingManager.Instance.ShowEnvironment();
        if (EnvironmentPagingManager.Exists) await Loop.Until(static () => !EnvironmentPagingManager.Instance.IsLoading, DestroyToken);
        Runs++;
        await new MobileBenchmark(TargetFrametime, SampleFrames).Run();
    }

    [AtStart]
    static void Reset() => Runs = 0;
}
