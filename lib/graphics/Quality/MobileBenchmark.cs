using System.Diagnostics;
using Quorvik.Core.Logging;

namespace Quorvik.QualitySettings;

/// <summary>Tries the levels in ascending order, and selects the last one that is fast enough.</summary>
public sealed class MobileBenchmark(float targetFrametime, int sampleFrames) : BenchmarkPlatform(targetFrametime, sampleFrames)
{
    /// <summary>The maximum duration of a measurement in seconds.</summary>
    const double LongestSample = 3;
    /// <summary>A minimum, because a single frame may be slow for other reasons.</summary>
    const int FewestFrames = 3;

    float m_lastSampledFrameTime;

    /// <summary>Returns frame times for tests, which then needn't wait for slow frames.</summary>
    public Func<int, float>? PretendedFrameTime { get; init; }

    public override async Task Run()
    {
        if (Prefs.Has(QualitySettingsManager.BENCHMARK_QUALITY_SETTING))
        {
            Log.Info(LogID.QUALITY_SETTINGS, "Skipping benchmark");
            return;
        }
        await Loop.Until(static () => QualitySettingsManager.Exists);
        var manager = QualitySettingsManager.Instance;
        var before = manager.CurrentFrameRate;
        manager.CurrentFrameRate = QualitySettingsManager.TargetFrameRate.FPS60;
        try
        {
            var chosen = await Choose(manager.GetPlatformQualitySettings());
            manager.SetAndApplyBenchmarkedQuality(chosen);
        }
        finally { manager.CurrentFrameRate = before; }
    }

    async Task<QualitySettingReference> Choose(List<PlatformQualitySetting> levels)
    {
        for (int i = 1; i < levels.Count; i++)
        {
            await SampleQuality(levels[i].QualityLevel);
            if (m_lastSampledFrameTime <= TargetFrametime) continue;
            Log.Info(LogID.QUALITY_SETTINGS, "Quality level {0} took a frame time of {1}, Selecting the lower profile",
                levels[i].QualityLevel.Name, m_lastSampledFrameTime);
            return levels[i - 1].QualityLevel;
        }
        Log.Info(LogID.QUALITY_SETTINGS, "Setting high quality");
        return levels[^1].QualityLevel;
    }

    /// <summary>Uses the median, and ignores the frame in which the level changes.</summary>
    async Task SampleQuality(QualitySettingReference quality)
    {
        QualitySettingsManager.Instance.SetQuality(quality, false);
        await Loop.NextFrame();
        var times = new List<float>(SampleFrames);
        double spent = 0;
        long last = Stopwatch.GetTimestamp();
        while (times.Count < SampleFrames && (spent < LongestSample || times.Count < FewestFrames))
        {
            if (App.IsPaused)
            {
                // While the window is hidden nothing is drawn, so measuring waits until the second frame after that.
                await Loop.Until(static () => !App.IsPaused);
                await Loop.NextFrame();
                last = Stopwatch.GetTimestamp();
            }
            await Loop.NextFrame();
            if (App.IsPaused) continue;
            float time = PretendedFrameTime?.Invoke(quality.Index) ?? (float)Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            times.Add(time);
            spent += time;
        }
        times.Sort();
        m_lastSampledFrameTime = times[times.Count / 2];
        Log.Info(LogID.QUALITY_SETTINGS, "Last Sample Frame Time: {0} - {1}", m_lastSampledFrameTime, quality.Name);
    }
}
