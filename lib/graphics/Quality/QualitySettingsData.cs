using Quorvik.Core;

namespace Quorvik.QualitySettings;

/// <summary>The levels that can be chosen, the plainest first.</summary>
public sealed record QualitySettingsData(params PlatformQualitySetting[] PlatformQualitySettings)
{
    /// <summary>Every level that the engine knows.</summary>
    public static QualitySettingsData All => new([.. Quality.Levels.Select((_, level) => new PlatformQualitySetting(new(level)))]);
}

/// <summary>A level, and where it can be chosen.</summary>
public sealed record PlatformQualitySetting(QualitySettingReference QualityLevel)
{
    public PlatformUtility.Platform Platforms { get; init; } = PlatformUtility.Platform.Everything;
}
