namespace Quorvik.Analytics.UA.Attribution;

/// <summary>How purchases are reported to the attribution service.</summary>
public enum MonetisationReportingMethod
{
    None,
    Attribution_API,
    /// <summary>The backend reports them, from server to server.</summary>
    Velqor_S2S,
}
