namespace Quorvik.Advertising;

/// <summary>Describes an advertisement that was shown, and how much it earned.</summary>
public sealed record ImpressionData(
    string AdPlatform, string AdSource, string AdUnitName, string AdFormat, string CurrencyCode, double Revenue);
