using System.Text;
using Quorvik.StandIns;
using static Quorvik.Consent.Specs.IABTCF;

namespace Quorvik.Consent.FormService;

/// <summary>Reads the answers from the consent-form service.</summary>
public sealed class PolicyIABTCF_FormService(IConsentFormService service) : APolicyIABTCF
{
    public override bool? GetConsentStatus(ConsentType type) => type switch
    {
        ConsentType.PersonalisedAds => HasPurposeConsentFor(1, 3, 4) && HasPurposeConsentOrLegitimateInterestFor(2, 7, 9, 10),
        ConsentType.Ads => HasPurposeConsentFor(1) && HasPurposeConsentOrLegitimateInterestFor(2, 7, 9, 10),
        ConsentType.DataUsage => HasPurposeConsentOrLegitimateInterestFor(1, 7),
        ConsentType.AdStorage => HasPurposeConsentOrLegitimateInterestFor(1),
        _ => null,
    };

    public override bool HasPurposeConsentFor(params ReadOnlySpan<int> purposes) =>
        HasConsent(purposes, GetSavedConsent(SavedPurposeType.PurposeConsents));

    public override bool HasPurposeLegitimateInterestsFor(params ReadOnlySpan<int> purposes) =>
        HasConsent(purposes, GetSavedConsent(SavedPurposeType.PurposeLegitimateInterests));

    /// <summary>True if all purposes have consent, or all have a legitimate interest; a mixture doesn't count.</summary>
    public override bool HasPurposeConsentOrLegitimateInterestFor(params ReadOnlySpan<int> purposes) =>
        HasPurposeConsentFor(purposes) || HasPurposeLegitimateInterestsFor(purposes);

    public override bool GetConsentForVendor(Vendor vendor) => service.HasVendorConsent(vendor.VendorId);

    public override string GetSavedConsent(SavedPurposeType type) =>
        Enum.IsDefined(type) ? service.Values.Get($"IABTCF_{type}") : "";

    public override string DebugOutput()
    {
        var lines = new StringBuilder("===IABTCF key/values===\n")
            .Append($"IABTCF_PurposeConsents: {GetSavedConsent(SavedPurposeType.PurposeConsents)}\n")
            .Append($"IABTCF_PurposeLegitimateInterests: {GetSavedConsent(SavedPurposeType.PurposeLegitimateInterests)}\n\n")
            .Append("IABTCF_VendorConsents:");
        foreach (var vendor in Vendors.Values.Where(static one => one.VendorId > 0).Order(Vendor.OrderByVendorId))
            lines.Append($"\n{vendor.VendorId} {vendor.Name} {GetConsentForVendor(vendor)}");
        return lines.ToString();
    }

    static bool HasConsent(ReadOnlySpan<int> purposes, string saved)
    {
        string needed = CreatePurposeConsentString(purposes);
        for (int i = 0; i < needed.Length; i++)
            if (needed[i] == '1' && saved.ElementAtOrDefault(i) != '1') return false;
        return true;
    }
}
