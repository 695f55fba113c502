namespace Quorvik.Consent.Specs;

/// <summary>The standard for the GDPR, as far as the game needs it.</summary>
public static class IABTCF
{
    /// <summary>The vendor that the consent form itself comes from.</summary>
    public const string FormVendor = "755";

    public enum SavedPurposeType { PurposeConsents, PurposeLegitimateInterests, VendorConsents, VendorLegitimateInterests, AddtlConsent }

    /// <summary>Everybody who would be told something if there were anybody to tell.</summary>
    public static IReadOnlyDictionary<string, Vendor> Vendors { get; } = new[]
    {
        Additional(1301), Additional(1423), Additional(2878), Additional(2898), Additional(2577), Additional(3234), Additional(89),
        Additional(3100), Listed(755), Listed(262), Listed(458), Listed(333), Listed(867),
    }.ToDictionary(static vendor => $"{vendor.VendorId + vendor.AdditionalConsentId}");

    /// <param name="VendorId">In the standard's own list; 0 for none.</param>
    /// <param name="AdditionalConsentId">In the list of those who aren't in it; 0 for none.</param>
    public sealed record Vendor(string Name, int VendorId, int AdditionalConsentId)
    {
        public static Comparer<Vendor> OrderByVendorId { get; } =
            Comparer<Vendor>.Create(static (one, other) => one.VendorId.CompareTo(other.VendorId));
    }

    static Vendor Listed(int id) => new($"Partner {id}", id, 0);
    static Vendor Additional(int id) => new($"Partner {id}", 0, id);
}
