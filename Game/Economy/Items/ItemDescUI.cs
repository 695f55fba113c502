using Quorvik.UI;

/// <summary>What an item is good for.</summary>
sealed class ItemDescUI(LocaliseTextBase text) : Component, IInformationView<Item>
{
    public void Show(Item item) => text.Key = $"item.desc.{item.ItemID}";
}
