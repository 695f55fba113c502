using Quorvik.UI;

/// <summary>Shows the thing that flies into the bag; one that nobody has painted flies as a bag.</summary>
sealed class InventoryItemFlyUp(SpriteAsyncImage icon) : FlyUp
{
    public override void Fly(Flight flight, string? itemID)
    {
        if (!string.IsNullOrEmpty(itemID) && Inventory.Instance.ItemIconDatabase.GetIcon(itemID) is { } image)
            icon.LoadSprite(image, AAsyncImageFadeMode.NoFade);
        else icon.SetSprite(Skin.Icon("bag"), AAsyncImageFadeMode.NoFade);
        base.Fly(flight, itemID);
    }
}
