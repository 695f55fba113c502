using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>Defines the looks of offers.</summary>
sealed class OfferUIDatabase
{
    /// <summary>Identified by the names in the table.</summary>
    public IReadOnlyList<OfferUIDef> Defs { get; init; } = [];
    /// <summary>The possible backgrounds for horses, tack and outfits.</summary>
    public IReadOnlyDictionary<string, OfferBackingDef> HorseLTOBackings { get; init; } = new Dictionary<string, OfferBackingDef>();
    public IReadOnlyDictionary<string, OfferBackingDef> TackLTOBackings { get; init; } = new Dictionary<string, OfferBackingDef>();
    public IReadOnlyDictionary<string, OfferBackingDef> AvatarLTOBackings { get; init; } = new Dictionary<string, OfferBackingDef>();

    /// <param name="HubUpsellImgOverride">The picture for the main hub, if it isn't the usual one.</param>
    public sealed record OfferUIDef(string VisualID, SpriteResourceField? HubUpsellImgOverride = null);

    /// <summary>A background as a sprite for cards, and as a texture for the 3D view.</summary>
    public sealed record OfferBackingDef(SpriteResourceField SpriteResource, TextureResourceField MaterialResource);

    /// <summary>Returns null and logs an error if there is no such definition.</summary>
    public OfferUIDef? GetDef(string visualID)
    {
        if (TryGetDef(visualID, out var def)) return def;
        Log.Error(LogID.OFFERS, "Couldn't find OfferUIDef with ID[{0}]", visualID);
        return null;
    }

    public bool TryGetDef(string visualID, out OfferUIDef? def) => (def = Defs.FirstOrDefault(one => one.VisualID == visualID)) != null;

    /// <summary>Returns null for offers without a background.</summary>
    public IEnumerable<string>? GetLTOBackingIDs(OfferSubType subtype) => BackingsOf(subtype)?.Keys;

    public bool TryGetLTOBacking(OfferSubType subtype, string backingID, out OfferBackingDef? backing)
    {
        backing = null;
        return BackingsOf(subtype)?.TryGetValue(backingID, out backing) ?? false;
    }

    IReadOnlyDictionary<string, OfferBackingDef>? BackingsOf(OfferSubType subtype) => subtype switch
    {
        OfferSubType.Horse => HorseLTOBackings,
        OfferSubType.HorseTack => TackLTOBackings,
        OfferSubType.AvatarClothing => AvatarLTOBackings,
        _ => null,
    };
}
