using Quorvik.UI;

/// <summary>Shows how many of an item the player has.</summary>
sealed class ItemQuantityUI(ASmartText text) : Component, IInformationView<Item>
{
    public void Show(Item item) => text.Text = Utils.GetNumberString(Inventory.Instance.GetItemCount(item.ItemID));
}
