using Quorvik.UI;

/// <summary>Shows the rarity of an item.</summary>
sealed class ItemRarityUI(RarityUI? rarityUI) : Component, IInformationView<Item>
{
    public void Show(Item item) => rarityUI?.Init(item.Rarity);
}
