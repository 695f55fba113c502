using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>What offers look like beyond their contents.</summary>
sealed class OfferUIDatabase
{
    /// <summary>By their names in the design table.</summary>
    public IReadOnlyList<OfferUIDef> Defs { get; init; } = [];
    /// <summary>What may stand behind a horse, a set of tack or an outfit.</summary>
    public IReadOnlyDictionary<string, OfferBackingDef> HorseLTOBackings { get; init; } = new Dictionary<string, OfferBackingDef>();
    public IReadOnlyDictionary<string, OfferBackingDef> TackLTOBackings { get; init; } = new Dictionary<string, OfferBackingDef>();
    public IReadOnlyDictionary<string, OfferBackingDef> AvatarLTOBackings { get; init; } = new Dictionary<string, OfferBackingDef>();

    /// <param name="HubUpsellImgOverride">In the yard, instead of the usual picture.</param>
    public sealed record OfferUIDef(string VisualID, SpriteResourceField? HubUpsellImgOverride = null);

    /// <summary>Flat for cards, and whole for the wall behind what is looked at from all sides.</summary>
    public sealed record OfferBackingDef(SpriteResourceField SpriteResource, TextureResourceField MaterialResource);

    /// <summary>Null, with a line in the log, for an unknown one.</summary>
    public OfferUIDef? GetDef(string visualID)
    {
        if (TryGetDef(visualID, out var def)) return def;
        Log.Error(LogID.OFFERS, "Couldn't find OfferUIDef with ID[{0}]", visualID);
        return null;
    }

    public bool TryGetDef(string visualID, out OfferUIDef? def) => (def = Defs.FirstOrDefault(one => one.VisualID == visualID)) != null;

    /// <summary>Null for offers without one.</summary>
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
