using Quorvik.UI;

/// <summary>Shows the icon of an item.</summary>
sealed class ItemIconUI(SpriteAsyncImage itemIcon, bool isMapIcon = false) : Component, IInformationView<Item>
{
    public void Show(Item item) => itemIcon.LoadSprite(
        Inventory.Instance.ItemIconDatabase.GetIcon(isMapIcon ? $"{item.ItemID}_map" : item.ItemID),
        AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
}
