namespace Quorvik.Advertising;

/// <summary>An advertisement was seen, and paid for.</summary>
public sealed record ImpressionData(
    string AdPlatform, string AdSource, string AdUnitName, string AdFormat, string CurrencyCode, double Revenue);
