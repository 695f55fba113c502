using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Says which things are missing for something, and leads to a neighbour who trades them.</summary>
sealed class NotEnoughItemsPopup() : ANotEnoughPopup<NotEnoughItemsPopup.ContextData>(
    "purse.missing_items.to_trading", "To the traders", "friends")
{
    const float PictureSize = 132;

    readonly ItemComposite m_itemComposite = new();
    readonly Box m_quantityText = Ui.Heading("", TextSize.Figure);
    readonly Box m_tradingUnlockedUI = Ui.Text(Words.Of("purse.missing_items.unlocked"));
    readonly Box m_tradingLockedUI = Ui.Text(Words.Of("purse.missing_items.locked", 1));

    public readonly record struct ContextData(string ItemID, int AmountRequired);

    [Scene("NotEnoughItemsPopup")]
    static void Build(Scene scene)
    {
        var popup = new NotEnoughItemsPopup();
        scene.AddPopup(popup, Ui.Popup("purse.missing_items.title",
            [Ui.Text(Words.Of("purse.missing_items.body")), popup.Item(), popup.m_tradingUnlockedUI, popup.m_tradingLockedUI],
            popup.Buttons));
    }

    [Tour("NotEnoughItemsPopup")]
    static object ManyRopes() => new ContextData("rope", 12);

    /// <param name="amountRequired">All that is asked for, not what is missing of it.</param>
    public static void Launch(string itemID, int amountRequired) =>
        FlowManager.Instance.ReliableTriggerWithContext("NotEnoughItemsPopup", new ContextData(itemID, amountRequired));

    public void GoToTradingOnClick()
    {
        Close();
        TradingScreen.Launch(showLoadingScreen: true, BalancingManager.Get<TradeDefTable>().GetTradeDefForOutputItem(Context.ItemID));
    }

    protected override void TakeWayOut() => GoToTradingOnClick();

    protected override Task Fill(ContextData context)
    {
        if (BalancingManager.Get<ItemTable>().Get(context.ItemID) is { } item)
        {
            m_itemComposite.Show(item);
            m_quantityText.Get<ASmartText>()!.Text = $"<c=NotEnoughCostText>{Utils.GetNumberString(context.AmountRequired)}</c>";
        }
        bool isUnlocked = TradingManager.Instance.TradingUnlocked;
        m_tradingUnlockedUI.Active = HasWayOut = isUnlocked;
        m_tradingLockedUI.Active = !isUnlocked;
        m_tradingLockedUI.Get<LocaliseSmartText>()!.UpdateParameters(
            Utils.GetNumberString(TradingManager.Instance.GetTradingUnlockPlayerLevel()));
        return base.Fill(context);
    }

    Box Item()
    {
        var name = Ui.Label(Words.Of(""));
        name.Add(new ItemNameUI(name.Get<LocaliseSmartText>()!));
        return new("Item")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Centre },
            m_itemComposite,
            new Box("Picture")
            {
                new LayoutElement { Preferred = new(PictureSize, PictureSize) },
                Skin.Picture(Skin.Icon("gift")),
                new SpriteAsyncImage().As(out var icon),
                new ItemIconUI(icon),
            },
            name,
            m_quantityText,
        };
    }
}
