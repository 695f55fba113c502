using Quorvik.Core;
using Quorvik.Localisation;
using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>The bag: lists the player's items, what they are for, and where to find more. Pauses a ride while it is open.</summary>
sealed partial class InventoryPopup : HxWindow, IScrollGridProvider
{
    readonly List<ItemQuantity> m_inventory = [];
    Item? m_currentlySelectedItem;

    public readonly record struct ItemQuantity(Item Item, int Quantity);

    public IReadOnlyList<ItemQuantity> Listed => m_inventory;

    public static void Launch() => FlowManager.Instance.ReliableTrigger("InventoryPopup");

    /// <summary>Called when an item in the list is pressed.</summary>
    public void ItemOnClick(int listIndex)
    {
        m_currentlySelectedItem = m_inventory[listIndex].Item;
        ShowSelected(m_currentlySelectedItem);
        m_scrollGrid.RefreshVisibleObjects();
    }

    int IScrollGridProvider.ScrollGridItemCount() => m_inventory.Count;
    Prefab IScrollGridProvider.ScrollGridTemplate(int itemIndex) => s_item;
    void IScrollGridProvider.UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        var (item, quantity) = m_inventory[itemIndex];
        ((InventoryItemUI)cell).Init(this, item, itemIndex, item.ItemID == m_currentlySelectedItem?.ItemID, quantity);
    }

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        if (Utils.IsInGame) WhileShown(new TimeScaleGuard(0));
        if (TutorialViewController.Exists) TutorialViewController.Instance.Arrows.Hide();
        RefreshUI();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        RefreshUI();
        HxAnalytics.CTAEvent.FeatureConsumption.Inventory(m_inventory.Count, HxAnalytics.CountType.Impression);
    }

    protected override async Task OnHide(FlowContext context)
    {
        HxTutorialManager.Instance.ResetCachedTutorialIDs();
        await base.OnHide(context);
    }

    protected override void OnLanguageChanged()
    {
        m_inventory.Sort(CompareNames);
        if (m_currentlySelectedItem is { } selected) ShowSelected(selected);
        m_scrollGrid.RefreshVisibleObjects();
    }

    void RefreshUI()
    {
        m_inventory.Clear();
        foreach (var (itemID, count) in Inventory.Instance.GetAllItems())
            if (count > 0 && BalancingManager.Get<ItemTable>().Get(itemID) is { } item
                && TagManager.IsTagOfTypeFromList(item.Tag, Inventory.Instance.InventoryPopupTagWhiteList))
                m_inventory.Add(new(item, count));
        m_inventory.Sort(CompareNames);
        m_noItemsUI.Active = m_inventory.Count == 0;
        m_scrollGridUI.Active = m_currentItemUI.Active = m_inventory.Count > 0;
        m_currentlySelectedItem = m_inventory.Count > 0 ? m_inventory[0].Item : null;
        if (m_currentlySelectedItem is { } first) ShowSelected(first);
        m_scrollGrid.ResetAll(resetScrollPosition: true);
    }

    void ShowSelected(Item item)
    {
        if (!Inventory.Instance.ItemViewedInInventory(item.ItemID)) Inventory.Instance.SetItemViewedInInventory(item.ItemID, true);
        m_currentInventoryItemUI.SetCurrentItem(item);
    }

    static int CompareNames(ItemQuantity a, ItemQuantity b)
    {
        int order = string.Compare(NameOf(a), NameOf(b), StringComparison.CurrentCulture);
        return order != 0 ? order : string.Compare(a.Item.ItemID, b.Item.ItemID, StringComparison.CurrentCulture);

        static string NameOf(ItemQuantity one) => LocalisationManager.Instance.Translate($"item.name.{one.Item.ItemID}");
    }
}
