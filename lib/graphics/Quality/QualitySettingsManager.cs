using Quorvik.Core;

namespace Quorvik.QualitySettings;

/// <summary>How finely the game draws, and how often a second; what was chosen is kept.</summary>
public sealed class QualitySettingsManager : SceneSingleton<QualitySettingsManager>, ISingletonInitialiser
{
    public const string QUALITY_SETTING = "qvk:qs", BENCHMARK_QUALITY_SETTING = "qvk:bqs";

    const int BytesInMegabyte = 1 << 20;

    readonly QualitySettingReference m_currentQualitySetting = new(0);
    int m_totalMemory;

    /// <summary>Frames a second; the usual one is as many as the screen shows.</summary>
    public enum TargetFrameRate { DeviceDefault = -1, FPS30 = 30, FPS60 = 60, FPS120 = 120 }

    /// <summary>The number of the new level.</summary>
    public event Action<int>? OnQualitySettingChanged;

    /// <summary>Megabytes that tests pretend the machine has; 0 for what it really has.</summary>
    public static int PretendedMemory { get; set; }

    public QualitySettingsData? QualitySettingsData { get; init; }
    /// <summary>Megabytes up to which a machine has to do with smaller pictures.</summary>
    public int LowMemoryThreshold { get; init; } = 4096;
    /// <summary>False until the player or a measurement has chosen a level.</summary>
    public bool SettingsLoaded { get; private set; }
    /// <summary>What the measurement chose.</summary>
    public QualitySettingReference? BenchmarkedQualitySetting { get; set; }

    /// <summary>Setting it tells nobody and keeps nothing.</summary>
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

    /// <summary>Brings back the chosen level; without one, somebody has to measure.</summary>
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

    /// <summary>Those that this platform has, the plainest first.</summary>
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

    /// <summary>Keeps the choice; a level that can't be chosen here changes nothing.</summary>
    public void SetQuality(int qualityIndex)
    {
        if (GetPlatformQualitySettings().Find(setting => setting.QualityLevel.Index == qualityIndex) is { } found)
            SetQuality(found.QualityLevel, true);
    }

    /// <summary>Everyone hears of it: during the measurement they have last seen a finer level.</summary>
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

    /// <summary>The picture keeps step with the screen, or it would tear.</summary>
    public void UpdateFramerate() => Display.TargetRate = Math.Max(0, (int)CurrentFrameRate);

    /// <summary>An older or a newer game may have known other levels: the nearest one that there is takes its place.</summary>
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
