namespace Quorvik.PlatformServices;

/// <summary>
/// The value that a statistic must reach for an achievement. Without a StatValue, progress is reported as a fraction from 0 to 1.
/// </summary>
public readonly record struct UserStatReference(string CommonID, IStatValueType? StatValue);
