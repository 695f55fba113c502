namespace Quorvik.Analytics.UA.Attribution;

/// <summary>How the attribution service hears of purchases.</summary>
public enum MonetisationReportingMethod
{
    None,
    Attribution_API,
    /// <summary>From the backend.</summary>
    Velqor_S2S,
}
