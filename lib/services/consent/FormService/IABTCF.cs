namespace Quorvik.Consent.Specs;

/// <summary>The values that the game needs from the IAB's consent standard for the GDPR (TCF).</summary>
public static class IABTCF
{
    /// <summary>The vendor that provides the consent form.</summary>
    public const string FormVendor = "755";

    public enum SavedPurposeType { PurposeConsents, PurposeLegitimateInterests, VendorConsents, VendorLegitimateInterests, AddtlConsent }

    /// <summary>The vendors whose consent is looked up in the form's answers.</summary>
    public static IReadOnlyDictionary<string, Vendor> Vendors { get; } = new[]
    {
        Additional(1301), Additional(1423), Additional(2878), Additional(2898), Additional(2577), Additional(3234), Additional(89),
        Additional(3100), Listed(755), Listed(262), Listed(458), Listed(333), Listed(867),
    }.ToDictionary(static vendor => $"{vendor.VendorId + vendor.AdditionalConsentId}");

    /// <param name="VendorId">The number in the standard's vendor list; 0 for none.</param>
    /// <param name="AdditionalConsentId">
    /// The number in the additional list, for vendors that aren't in the standard's; 0 for none.
    /// </param>
    public sealed record Vendor(string Name, int VendorId, int AdditionalConsentId)
    {
        public static Comparer<Vendor> OrderByVendorId { get; } =
            Comparer<Vendor>.Create(static (one, other) => one.VendorId.CompareTo(other.VendorId));
    }

    static Vendor Listed(int id) => new($"Partner {id}", id, 0);
    static Vendor Additional(int id) => new($"Partner {id}", 0, id);
}
