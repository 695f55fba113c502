using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Shows how many of an item the player has, and the limit. This game doesn't use it.</summary>
sealed class MenuFrameItemCountUI(string itemID, ASmartText amountText) : AMenuFrameAmountUI(amountText)
{
    int m_maxItemCount = -1;

    protected override void OnStart()
    {
        if (BalancingManager.Get<ItemTable>().Get(itemID) is { } item) m_maxItemCount = item.ItemLimit;
        else Log.Error(LogID.UI, "Couldn't find Item with ID: {0}", itemID);
        Inventory.Instance.OnItemCountChanged += OnItemCountChanged;
        SetCurrentAmount(Inventory.Instance.GetItemCount(itemID));
    }

    protected override void OnDestroy()
    {
        if (Inventory.Exists) Inventory.Instance.OnItemCountChanged -= OnItemCountChanged;
    }

    protected override string Format(int amount) => Utils.GetCountString(amount, m_maxItemCount);

    void OnItemCountChanged(string changed, int change, int newCount)
    {
        if (changed == itemID) SetCurrentAmount(newCount);
    }
}
