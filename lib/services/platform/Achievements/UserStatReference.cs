namespace Quorvik.PlatformServices;

/// <summary>What a statistic must have reached. Without a value, whoever reports progress does the dividing.</summary>
public readonly record struct UserStatReference(string CommonID, IStatValueType? StatValue);
