using Quorvik.UI;

/// <summary>Shows the description of an item.</summary>
sealed class ItemDescUI(LocaliseTextBase text) : Component, IInformationView<Item>
{
    public void Show(Item item) => text.Key = $"item.desc.{item.ItemID}";
}
