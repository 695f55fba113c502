using Quorvik.Assets;

/// <summary>The pictures that come with a bond: stickers, by their id, and the borders around a horse.</summary>
sealed class BondingVisualDatabase
{
    /// <summary>Large enough to stick on a photograph; null for a sticker that there is not.</summary>
    public SpriteResourceField? GetStickerSprite(string stickerID) =>
        BalancingManager.Get<StickerDefTable>().TryGet(stickerID, out var sticker)
            ? Inventory.Instance.ItemIconDatabase.GetPicture(sticker.ItemID) : null;
}
