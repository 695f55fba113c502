using Quorvik.UI;

/// <summary>Shows the name of an item.</summary>
sealed class ItemNameUI(LocaliseTextBase text) : Component, IInformationView<Item>
{
    public void Show(Item item) => text.Key = $"item.name.{item.ItemID}";
}
