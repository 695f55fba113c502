using Quorvik.UI;

/// <summary>A trade in the list, with its result and whether it is possible now.</summary>
sealed class TradeDefScrollGridItemUI : ScrollGridObject
{
    const float Width = 172, Height = 190, Picture = 112, Mark = 34, LockedCanvasGroupAlpha = 0.5f;

    readonly TradeDefComposite m_tradeDefComposite = new();
    readonly ItemComposite m_itemComposite = new();
    readonly CanvasGroup m_canvasGroup = new();
    readonly Box m_newBadge = Ui.Badge(Words.Of("BADGE_NEW")),
        m_selectedUI = new("Chosen", active: false) { Skin.Ring("card", "chosen") },
        m_tradeReadyUI = Sign("Ready", "tick", Skin.Surface("badge", "good")), m_lockedUI = Sign("Locked", "lock", Skin.Surface("chip"));
    TradingScreen? m_tradingScreen;
    int m_listIndex;

    public static SceneObject Build()
    {
        var cell = new TradeDefScrollGridItemUI { HorizontalAnchor = Anchor.AlignCenter };
        var name = Ui.Label(Words.Of(""), TextSize.Small);
        (name.Get<ASmartText>()!.ResizeTextForBestFit, name.Get<ASmartText>()!.ResizeTextMinSize) = (true, TextSize.Tag);
        cell.m_newBadge.Transform.Pin = Pin.At(Align.TopLeft, 28, 28, -4, 4);
        return new Box("Swap", Pin.At(Align.Centre, Width, Height))
        {
            cell, new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = cell.ButtonOnClick },
            cell.m_tradeDefComposite, cell.m_itemComposite,
            new Box("Article")
            {
                cell.m_canvasGroup, new ItemNameUI(name.Get<LocaliseSmartText>()!),
                ItemPicture.OnMat(Picture, Pin.At(Align.Top, Picture, Picture, 0, -Gap.Tight)),
                new Box("Name", Pin.Along(Side.Bottom, Height - Picture - Gap.Tight - 8))
                {
                    new Row { Padding = new(Gap.Tight, 0), Alignment = Align.Centre }, name,
                },
            },
            cell.m_selectedUI, cell.m_tradeReadyUI, cell.m_lockedUI, cell.m_newBadge,
        };
    }

    public void Init(TradingScreen tradingScreen, TradeDef trade, int listIndex, bool isSelected)
    {
        (m_tradingScreen, m_listIndex, Owner.Name) = (tradingScreen, listIndex, trade.ID);
        m_tradeDefComposite.Show(trade);
        if (BalancingManager.Get<ItemTable>().Get(trade.OutputItemID) is { } item) m_itemComposite.Show(item);
        var trading = TradingManager.Instance;
        bool isOwned = trading.OwnsTradeDef(trade);
        m_selectedUI.Active = isSelected;
        m_lockedUI.Active = !isOwned;
        m_newBadge.Active = isOwned && !Inventory.Instance.IsTradeDefSeen(trade.ID);
        m_canvasGroup.Alpha = isOwned ? 1 : LockedCanvasGroupAlpha;
        m_tradeReadyUI.Active = trading.CanExecuteTrade(trade) && trading.HasInventorySpaceForOutputItem(trade);
    }

    public void ButtonOnClick() => m_tradingScreen?.TradeDefOnClick(m_listIndex);

    static Box Sign(string name, string icon, Image ground) => new(name, Pin.At(Align.TopRight, Mark, Mark, -6, -6), active: false)
    {
        ground, new Box("Icon", Pin.Fill(7)) { Skin.Picture(Skin.LineIcon(icon), Palette.Cream) },
    };
}
