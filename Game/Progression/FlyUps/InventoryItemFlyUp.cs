using Quorvik.UI;

/// <summary>Shows the icon of the item that flies into the bag; a general icon when there is none.</summary>
sealed class InventoryItemFlyUp(SpriteAsyncImage icon) : FlyUp
{
    public override void Fly(Flight flight, string? itemID)
    {
        if (!string.IsNullOrEmpty(itemID) && Inventory.Instance.ItemIconDatabase.GetIcon(itemID) is { } image)
            icon.LoadSprite(image, AAsyncImageFadeMode.NoFade);
        else icon.SetSprite(Skin.Icon("bag"), doFade: false);
        base.Fly(flight, itemID);
    }
}
