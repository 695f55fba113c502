using static Quorvik.Consent.Specs.IABTCF;

namespace Quorvik.Consent;

/// <summary>Reads the player's consent under the GDPR for each purpose. The purposes are numbered from 1 to 10.</summary>
public abstract class APolicyIABTCF
{
    protected const int Purposes = 10;

    public virtual bool? GetConsentStatus(ConsentType type) => null;
    public virtual bool HasPurposeConsentFor(params ReadOnlySpan<int> purposes) => false;
    public virtual bool HasPurposeLegitimateInterestsFor(params ReadOnlySpan<int> purposes) => false;
    public virtual bool HasPurposeConsentOrLegitimateInterestFor(params ReadOnlySpan<int> purposes) => false;
    public virtual bool GetConsentForVendor(Vendor vendor) => false;
    public virtual string GetSavedConsent(SavedPurposeType type) => "";
    public virtual string DebugOutput() => "";

    /// <summary>For example, purposes 3 and 4 give "0011000000".</summary>
    public static string CreatePurposeConsentString(params ReadOnlySpan<int> purposes)
    {
        Span<char> text = stackalloc char[Purposes];
        text.Fill('0');
        foreach (int purpose in purposes) text[purpose - 1] = '1';
        return new(text);
    }
}
