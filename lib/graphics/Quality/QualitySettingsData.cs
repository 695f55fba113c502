using Quorvik.Core;

namespace Quorvik.QualitySettings;

/// <summary>The quality levels that can be selected, lowest first.</summary>
public sealed record QualitySettingsData(params PlatformQualitySetting[] PlatformQualitySettings)
{
    /// <summary>All levels of the engine.</summary>
    public static QualitySettingsData All => new([.. Quality.Levels.Select((_, level) => new PlatformQualitySetting(new(level)))]);
}

/// <summary>A quality level, and the platforms on which it is available.</summary>
public sealed record PlatformQualitySetting(QualitySettingReference QualityLevel)
{
    public PlatformUtility.Platform Platforms { get; init; } = PlatformUtility.Platform.Everything;
}
