using Quorvik.UI;

/// <summary>Shows how many of an item the player has. This game doesn't use it.</summary>
sealed class ItemQuantityUI(ASmartText text) : Component, IInformationView<Item>
{
    public void Show(Item item) => text.Text = Utils.GetNumberString(Inventory.Instance.GetItemCount(item.ItemID));
}
