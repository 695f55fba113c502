namespace Quorvik.Consent;

/// <summary>What a social network may do with the player's data; kept for whoever connects one.</summary>
public static class SocialSdkConsent
{
    /// <summary>Advertisers may follow her.</summary>
    public static bool? SetATT { get; private set; }
    /// <summary>Her data may be used for nothing but the game.</summary>
    public static bool? SetLDU { get; private set; }

    public static void SetSocialSdkAdvertiserTrackingEnabled(bool isEnabled) => SetATT = isEnabled;
    public static void SetSocialSdkLimitDataUsageFlag(bool isLimited) => SetLDU = isLimited;

    [AtStart]
    static void Reset() => (SetATT, SetLDU) = (null, null);
}
