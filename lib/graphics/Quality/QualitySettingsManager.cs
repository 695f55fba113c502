using Quorvik.Core;

namespace Quorvik.QualitySettings;

/// <summary>Sets the quality level and the frame rate, and stores the player's choice.</summary>
public sealed class QualitySettingsManager : SceneSingleton<QualitySettingsManager>, ISingletonInitialiser
{
    public const string QUALITY_SETTING = "qvk:qs", BENCHMARK_QUALITY_SETTING = "qvk:bqs";

    const int BytesInMegabyte = 1 << 20;

    readonly QualitySettingReference m_currentQualitySetting = new(0);
    int m_totalMemory;

    /// <summary>Frames per second. DeviceDefault is the refresh rate of the screen.</summary>
    public enum TargetFrameRate { DeviceDefault = -1, FPS30 = 30, FPS60 = 60, FPS120 = 120 }

    /// <summary>Raised with the index of the new level.</summary>
    public event Action<int>? OnQualitySettingChanged;

    /// <summary>The memory in MB that tests simulate; 0 for the real value.</summary>
    public static int PretendedMemory { get; set; }

    public QualitySettingsData? QualitySettingsData { get; init; }
    /// <summary>Machines with up to this much memory (in MB) use smaller textures.</summary>
    public int LowMemoryThreshold { get; init; } = 4096;
    /// <summary>False until the player or the benchmark has selected a level.</summary>
    public bool SettingsLoaded { get; private set; }
    /// <summary>The level selected by the benchmark.</summary>
    public QualitySettingReference? BenchmarkedQualitySetting { get; set; }

    /// <summary>Setting it raises no event and stores nothing.</summary>
    public QualitySettingReference CurrentQualitySetting
    {
        get => m_currentQualitySetting;
        set
        {
            m_currentQualitySetting.Index = value.Index;
            SetEngineQuality();
        }
    }

    public TargetFrameRate CurrentFrameRate
    {
        get;
        set
        {
            field = value;
            UpdateFramerate();
        }
    } = TargetFrameRate.DeviceDefault;

    public bool IsLowMemoryDevice => TotalMemory <= LowMemoryThreshold;

    int TotalMemory => PretendedMemory > 0 ? PretendedMemory
        : m_totalMemory != 0 ? m_totalMemory
        : m_totalMemory = (int)Math.Min(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / BytesInMegabyte, int.MaxValue);

    /// <summary>Restores the stored level. Without one, SettingsLoaded remains false and a benchmark is needed.</summary>
    public Task<bool> Initialise()
    {
        if (Prefs.Has(BENCHMARK_QUALITY_SETTING)) BenchmarkedQualitySetting = Stored(BENCHMARK_QUALITY_SETTING);
        if (Prefs.Has(QUALITY_SETTING)) CurrentQualitySetting = Stored(QUALITY_SETTING);
        else if (BenchmarkedQualitySetting is { } benchmarked)
        {
            CurrentQualitySetting = benchmarked;
            SaveCurrentQualitySetting();
        }
        else return Task.FromResult(true);
        OnQualitySettingChanged?.Invoke(m_currentQualitySetting.Index);
        SettingsLoaded = true;
        return Task.FromResult(true);
    }

    /// <summary>The levels available on this platform, lowest first.</summary>
    public List<PlatformQualitySetting> GetPlatformQualitySettings() =>
        [.. (QualitySettingsData?.PlatformQualitySettings ?? []).Where(setting => setting.Platforms.IsValidForActivePlatform())];

    public void SetQuality(QualitySettingReference qualitySetting, bool save)
    {
        if (qualitySetting.Index == m_currentQualitySetting.Index) return;
        CurrentQualitySetting = qualitySetting;
        OnQualitySettingChanged?.Invoke(m_currentQualitySetting.Index);
        UpdateFramerate();
        if (save) SaveCurrentQualitySetting();
    }

    /// <summary>Stores the choice. An unavailable level is ignored.</summary>
    public void SetQuality(int qualityIndex)
    {
        if (GetPlatformQualitySettings().Find(setting => setting.QualityLevel.Index == qualityIndex) is { } found)
            SetQuality(found.QualityLevel, true);
    }

    /// <summary>The event is always raised, because listeners have last seen the level that was too slow.</summary>
    public void SetAndApplyBenchmarkedQuality(QualitySettingReference qualitySetting)
    {
        BenchmarkedQualitySetting = qualitySetting;
        Prefs.Set(BENCHMARK_QUALITY_SETTING, qualitySetting.Index);
        CurrentQualitySetting = qualitySetting;
        SaveCurrentQualitySetting();
        SettingsLoaded = true;
        OnQualitySettingChanged?.Invoke(m_currentQualitySetting.Index);
    }

    public void SetEngineQuality()
    {
        Quality.Current = m_currentQualitySetting.Index;
        Quality.TextureMipsLeftOut = IsLowMemoryDevice ? 1 : 0;
    }

    public void SaveCurrentQualitySetting() => Prefs.Set(QUALITY_SETTING, m_currentQualitySetting.Index);

    /// <summary>Vertical synchronisation stays on, because the picture would tear otherwise.</summary>
    public void UpdateFramerate() => Display.TargetRate = Math.Max(0, (int)CurrentFrameRate);

    /// <summary>Another version of the game may have had other levels, so the nearest available one is used.</summary>
    QualitySettingReference Stored(string key)
    {
        int stored = Prefs.Get(key, 0);
        var levels = GetPlatformQualitySettings();
        return levels.Count == 0 ? new(stored)
            : new(levels.MinBy(level => Math.Abs((long)level.QualityLevel.Index - stored))!.QualityLevel.Index);
    }

    [AtStart]
    static void Reset() => PretendedMemory = 0;
}
