using Quorvik.Assets;

/// <summary>The pictures that come with a bond: the frames around a horse, and stickers, by their ids.</summary>
sealed class BondingVisualDatabase
{
    public const string BUNDLE = "bonds.bundle";

    /// <summary>The frame around a card, whose bundle has the rest of it; null for one that there is not.</summary>
    public SpriteResourceField? GetTreatment(string id) =>
        IsBorder(id) && id != BondingManager.NO_BORDER_ID ? new(BUNDLE, $"border/{id}") : null;
    public SpriteResourceField? GetBorderIcon(string id) => IsBorder(id) ? new(BUNDLE, $"border/{id}/icon") : null;

    /// <summary>Large enough to stick on a photograph; null for a sticker that there is not.</summary>
    public SpriteResourceField? GetStickerSprite(string stickerID) =>
        BalancingManager.Get<StickerDefTable>().TryGet(stickerID, out var sticker)
            ? Inventory.Instance.ItemIconDatabase.GetPicture(sticker.ItemID) : null;

    static bool IsBorder(string id) => BalancingManager.Get<BondHorseLabelsTable>().TryGetLevelDefForBorder(id) != null;
}
