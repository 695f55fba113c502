using Quorvik.Consent.Specs;

namespace Quorvik.Consent;

/// <summary>What the player allows. Null for questions that weren't asked.</summary>
public readonly record struct ConsentProfile(PolicyType policyType, bool? enableTcfCollection = null, bool? dataUsage = null,
    bool? adsPersonalization = null, bool? adStorage = null, bool? doNotSell = null, bool? underAgeGate = null)
{
    public bool IsGDPR => policyType is PolicyType.Velqor_GDPR or PolicyType.IABTCF;

    public override string ToString() => $"ConsentProfile: [policyType:{policyType}, enableTcfCollection:{enableTcfCollection}, "
        + $"dataUsage:{dataUsage}, adsPersonalization:{adsPersonalization}, adStorage:{adStorage}, doNotSell:{doNotSell}, "
        + $"underAgeGate:{underAgeGate}]";
}
