using Quorvik.UI;

/// <summary>How rare an item is.</summary>
sealed class ItemRarityUI(RarityUI? rarityUI) : Component, IInformationView<Item>
{
    public void Show(Item item) => rarityUI?.Init(item.Rarity);
}
