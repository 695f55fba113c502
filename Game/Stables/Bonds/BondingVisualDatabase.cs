using Quorvik.Assets;

/// <summary>The pictures for bonds by ID: borders and stickers.</summary>
sealed class BondingVisualDatabase
{
    public const string BUNDLE = "bonds.bundle";

    /// <summary>The border of a card; its bundle contains the other parts. Null for an unknown ID.</summary>
    public SpriteResourceField? GetTreatment(string id) =>
        IsBorder(id) && id != BondingManager.NO_BORDER_ID ? new(BUNDLE, $"border/{id}") : null;
    public SpriteResourceField? GetBorderIcon(string id) => IsBorder(id) ? new(BUNDLE, $"border/{id}/icon") : null;

    /// <summary>A large picture for photographs; null for an unknown ID.</summary>
    public SpriteResourceField? GetStickerSprite(string stickerID) =>
        BalancingManager.Get<StickerDefTable>().TryGet(stickerID, out var sticker)
            ? Inventory.Instance.ItemIconDatabase.GetPicture(sticker.ItemID) : null;

    static bool IsBorder(string id) => BalancingManager.Get<BondHorseLabelsTable>().TryGetLevelDefForBorder(id) != null;
}
