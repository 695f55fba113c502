using Quorvik.UI;

/// <summary>A required item of a trade, with the required and the available amount.</summary>
sealed class TradeInputItemUI : Component
{
    const float Picture = 92;
    const string EnoughItemsMasterColour = "EnoughItems";

    readonly ItemComposite m_itemComposite = new();
    readonly ASmartText m_quantityText;
    readonly Box m_hasEnoughUI;
    string m_itemID = "";
    int m_requiredCount, m_currentCount;
    bool m_hasEnough;

    TradeInputItemUI(ASmartText quantity, Box hasEnough) => (m_quantityText, m_hasEnoughUI) = (quantity, hasEnough);

    public static Box Build(out TradeInputItemUI slot)
    {
        Box name = Ui.Text(Words.Of(""), TextSize.Tag), quantity = Ui.Text("", TextSize.Small + 2);
        name.Add(new LayoutElement { Preferred = new(112, -1) });
        var tick = new Box("Enough", Pin.At(Align.TopRight, 30, 30, 6, 4))
        {
            Skin.Surface("badge", "good"), new Box("Tick", Pin.Fill(6)) { Skin.Picture(Skin.LineIcon("tick"), Palette.Cream) },
        };
        slot = new(quantity.Get<ASmartText>()!, tick);
        var picture = ItemPicture.OnMat(Picture);
        picture.Add(tick);
        return new("Asked for")
        {
            slot, slot.m_itemComposite, new LayoutElement { Preferred = new(118, -1) },
            new Column { Spacing = Gap.Hair, Alignment = Align.Top }, picture, quantity, name,
            new ItemNameUI(name.Get<LocaliseSmartText>()!),
        };
    }

    public void Init(string itemID, int requiredCount, bool isLocked)
    {
        (m_itemID, m_requiredCount) = (itemID, requiredCount);
        if (BalancingManager.Get<ItemTable>().Get(itemID) is { } item) m_itemComposite.Show(item);
        if (!isLocked) return;
        m_quantityText.Text = Words.Of("trading_screen.locked_input_quantity");
        m_hasEnoughUI.Active = false;
    }

    public void Refresh()
    {
        m_currentCount = Inventory.Instance.GetItemCount(m_itemID);
        m_hasEnough = m_currentCount >= m_requiredCount;
        m_quantityText.Text = m_hasEnough
            ? $"<b><c={EnoughItemsMasterColour}>{Utils.GetCountString(m_currentCount, m_requiredCount)}</c></b>"
            : Utils.GetCountString(Utils.GetNumberString(m_currentCount), $"<b>{Utils.GetNumberString(m_requiredCount)}</b>");
        m_hasEnoughUI.Active = m_hasEnough;
    }
}
