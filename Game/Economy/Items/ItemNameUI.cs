using Quorvik.UI;

/// <summary>What an item is called.</summary>
sealed class ItemNameUI(LocaliseTextBase text) : Component, IInformationView<Item>
{
    public void Show(Item item) => text.Key = $"item.name.{item.ItemID}";
}
