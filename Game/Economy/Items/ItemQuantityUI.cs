using Quorvik.UI;

/// <summary>How many of an item the player holds.</summary>
sealed class ItemQuantityUI(ASmartText text) : Component, IInformationView<Item>
{
    public void Show(Item item) => text.Text = Utils.GetNumberString(Inventory.Instance.GetItemCount(item.ItemID));
}
