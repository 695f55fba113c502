namespace Quorvik.Consent;

/// <summary>
/// What a social network may do with the player's data. Nothing reads these values yet; they are for a future connection to such a
/// network.
/// </summary>
public static class SocialSdkConsent
{
    /// <summary>True allows advertisers to track the player.</summary>
    public static bool? SetATT { get; private set; }
    /// <summary>True limits the use of the player's data to the game itself.</summary>
    public static bool? SetLDU { get; private set; }

    public static void SetSocialSdkAdvertiserTrackingEnabled(bool isEnabled) => SetATT = isEnabled;
    public static void SetSocialSdkLimitDataUsageFlag(bool isLimited) => SetLDU = isLimited;

    [AtStart]
    static void Reset() => (SetATT, SetLDU) = (null, null);
}
