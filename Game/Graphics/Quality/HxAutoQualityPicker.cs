using Hx.EnvironmentPaging;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.QualitySettings;

/// <summary>Measures the speed of the machine at the first start and chooses the graphics quality.</summary>
sealed class HxAutoQualityPicker : SceneSingleton<HxAutoQualityPicker>
{
    public const string BENCHMARK_SCENE = "SettingsAutoPicker";

    /// <summary>Limit in seconds for the horse to appear.</summary>
    const double LongestDressing = 5;

    /// <summary>How many measurements were made since the program started.</summary>
    public static int Runs { get; private set; }

    /// <summary>The horse that is visible during the measurement.</summary>
    public Horse3DInstance? Horse { get; init; }
    public float TargetFrametime { get; init; } = 0.036363635f;
    public int SampleFrames { get; init; } = 60;

    /// <summary>A step of the start; does nothing when a quality was already chosen.</summary>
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
        await EnvironmentPagingManager.LoadUnderCover(DestroyToken);
        double until = Clock.Now + LongestDressing;
        await Loop.Until(() => Horse is not { Initialised: false } || Clock.Now > until, DestroyToken);
        Runs++;
        await new MobileBenchmark(TargetFrametime, SampleFrames).Run();
    }

    [AtStart]
    static void Reset() => Runs = 0;
}
