using Quorvik.QualitySettings;
using static Quorvik.QualitySettings.QualitySettingsManager;

namespace Quorvik.Tests.Graphics;

public class QualityTests
{
    /// <summary>The values that are stored for the player's choice and for the benchmark, and the resulting level.</summary>
    [Theory]
    [InlineData(null, null, 0, false)]
    [InlineData(null, 2, 2, true)]
    [InlineData(1, 2, 1, true)]
    [InlineData(7, null, 2, true)]
    [InlineData(-3, null, 0, true)]
    public void The_stored_quality_level_is_restored(int? chosen, int? measured, int level, bool isLoaded)
    {
        using var app = new TestApp();
        if (chosen is { } one) Prefs.Set(QUALITY_SETTING, one);
        if (measured is { } other) Prefs.Set(BENCHMARK_QUALITY_SETTING, other);
        var manager = Manager();
        var told = new List<int>();
        manager.OnQualitySettingChanged += told.Add;
        App.Wait(manager.Initialise());

        Assert.Equal((level, isLoaded), (manager.CurrentQualitySetting.Index, manager.SettingsLoaded));
        Assert.Equal(isLoaded ? [level] : [], told);
        Assert.Equal(isLoaded, Prefs.Has(QUALITY_SETTING));
    }

    /// <summary>The seconds per frame at the medium and the highest level, and the resulting level.</summary>
    [Theory]
    [InlineData(0.1f, 0.2f, 0)]
    [InlineData(0.02f, 0.05f, 1)]
    [InlineData(0.02f, 0.036f, 2)]
    public void The_highest_smooth_quality_level_is_kept_and_reported(float middle, float highest, int level)
    {
        using var app = new TestApp();
        var manager = Manager();
        App.Wait(manager.Initialise());
        int heard = -1, frames = 0;
        manager.OnQualitySettingChanged += now => heard = now;
        var benchmark = new MobileBenchmark(0.036f, 60)
        {
            PretendedFrameTime = quality =>
            {
                frames++;
                return quality == 1 ? middle : highest;
            },
        };
        App.Wait(benchmark.Run());

        Assert.Equal((level, level, level), (heard, Quality.Current, Prefs.Get(QUALITY_SETTING, -1)));
        Assert.Equal(TargetFrameRate.DeviceDefault, manager.CurrentFrameRate);
        // The benchmark leaves a slow level after three seconds.
        Assert.True(frames <= 120 && (middle < 0.1f || frames == 30));
        App.Wait(benchmark.Run());
        Assert.True(frames <= 120);
    }

    [Theory]
    [InlineData(4096, true)]
    [InlineData(4097, false)]
    public void Machines_with_little_memory_use_smaller_textures(int megabytes, bool isLow)
    {
        using var app = new TestApp();
        PretendedMemory = megabytes;
        var manager = Manager();
        manager.SetQuality(2);
        Assert.Equal((isLow, isLow ? 1 : 0), (manager.IsLowMemoryDevice, Quality.TextureMipsLeftOut));
    }

    static QualitySettingsManager Manager()
    {
        var manager = new QualitySettingsManager { QualitySettingsData = QualitySettingsData.All };
        Scenes.Kept.Add(new SceneObject("Quality") { manager });
        return manager;
    }
}
