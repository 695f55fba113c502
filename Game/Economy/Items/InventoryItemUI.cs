using Quorvik.UI;

/// <summary>An item in a list, with icon, name and, where it matters, amount.</summary>
sealed class InventoryItemUI : ScrollGridObject
{
    const float Width = 150, Height = 164, Picture = 100, Mark = 13;

    public static readonly Pin Cell = Pin.At(Align.Centre, Width, Height);

    readonly ItemComposite m_itemComposite = new();
    readonly Box m_quantity = new("Quantity", Pin.At(Align.TopRight, 0, 30, -Gap.Hair, -Gap.Hair), active: false),
        m_selectedUI = new("Chosen", active: false) { Skin.Ring("card", "chosen") },
        m_badge = new("New", Pin.At(Align.TopLeft, Mark, Mark, Gap.Tight, -Gap.Tight)) { Skin.Picture(Skin.Shape("dot"), Palette.Brass) };
    ASmartText m_quantityText = null!;
    InventoryPopup? m_inventoryPopup;
    int m_listIndex;

    public static SceneObject Build()
    {
        var cell = new InventoryItemUI { HorizontalAnchor = Anchor.ExpandSize };
        var name = Ui.Label(Words.Of(""), TextSize.Small);
        name.Get<ASmartText>()!.ResizeTextForBestFit = true;
        var quantity = Ui.Label("", TextSize.Small);
        cell.m_quantityText = quantity.Get<ASmartText>()!;
        cell.m_quantity.Add(new SizeFitter { Fits = Axis.Width });
        cell.m_quantity.Add(new Row { Padding = new(Gap.Tight, 0), Alignment = Align.Centre });
        cell.m_quantity.Add(quantity);
        return new Box("Item", Cell)
        {
            cell, new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = cell.ButtonOnClick }, cell.m_itemComposite,
            new ItemNameUI(name.Get<LocaliseSmartText>()!),
            new Box("Picture", Pin.At(Align.Top, Picture, Picture, 0, -Gap.Tight))
            {
                new Image { KeepAspect = true, TakesPointers = false }, new SpriteAsyncImage().As(out var picture), new ItemIconUI(picture),
            },
            new Box("Name", Pin.Along(Side.Bottom, Height - Picture - Gap.Tight))
            {
                new Row { Padding = new(Gap.Tight, 0, Gap.Tight, Gap.Hair), Alignment = Align.Centre }, name,
            },
            cell.m_quantity, cell.m_selectedUI, cell.m_badge,
        };
    }

    /// <param name="inventoryPopup">Null when pressing the item has no effect.</param>
    /// <param name="quantityOverride">Null hides the amount.</param>
    public void Init(InventoryPopup? inventoryPopup, Item item, int listIndex, bool isSelected = false, int? quantityOverride = null)
    {
        (m_inventoryPopup, m_listIndex, Owner.Name) = (inventoryPopup, listIndex, item.ItemID);
        m_itemComposite.Show(item);
        m_quantity.Active = quantityOverride != null;
        if (quantityOverride is { } quantity) m_quantityText.Text = Utils.GetNumberString(quantity);
        m_selectedUI.Active = isSelected;
        m_badge.Active = inventoryPopup != null && !Inventory.Instance.ItemViewedInInventory(item.ItemID);
    }

    public void ButtonOnClick() => m_inventoryPopup?.ItemOnClick(m_listIndex);
}
