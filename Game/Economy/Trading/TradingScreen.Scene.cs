using Quorvik.UI;

/// <summary>Layout: the list on the left, the selected trade on the right, Tamsa in between.</summary>
partial class TradingScreen
{
    const float ListWidth = 600, SwapWidth = 580, Top = Ui.FrameHeight + Gap.Tight;
    const int Columns = 3;
    const MenuFrameElements Around = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.InventoryButton
        | MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency | MenuFrameElements.StoreButton;

    static readonly Prefab s_item = Prefab.Of(static () => Cascade.Cell(TradeDefScrollGridItemUI.Build()));

    readonly List<TradingCategoryButtonUI> m_tabs = [];
    readonly ScrollGrid m_scrollGrid;
    readonly CurrentTradeUI m_currentTradeUI;
    readonly LocaliseSmartText m_tabNameText, m_word;
    readonly SceneObject m_place;
    readonly Box m_upsell;

    TradingScreen(SceneObject place, SwapCart cart, CurrentTradeUI current, Box tabName, Box word)
    {
        (m_place, Cart, m_currentTradeUI) = (place, cart, current);
        (m_tabNameText, m_word) = (tabName.Get<LocaliseSmartText>()!, word.Get<LocaliseSmartText>()!);
        m_scrollGrid = new()
        {
            ColumnProfiles = [ColumnProfile.Equal(Columns)], CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight, Gap.Tight),
            Provider = this,
        };
        m_upsell = new("For members")
        {
            new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
            new HxButton
            {
                Config = ButtonLook.Config, Type = ButtonLook.Plate, Clicked = OnSubscriberUpsell,
                Contents = [new SuperButtonImage(Skin.Icon("membership")), new SuperButtonLocalisedText("trading_screen.members")],
            },
        };
        current.TradingScreen = this;
    }

    public SwapCart Cart { get; }

    [Scene("TradingScreen")]
    static void Build(Scene scene)
    {
        scene.Add(SwapCart.Build(out var cart).As(out var place));
        Box tabName = Ui.Heading(Words.Of(""), TextSize.Heading), word = Ui.Text(Words.Of(""), TextSize.Body + 2, colour: Palette.Cream);
        var swap = CurrentTradeUI.Build(out var current);
        var screen = new TradingScreen(place, cart, current, tabName, word)
        {
            SecondaryGameObjects = [place], MenuFrameState = Around, HeaderStringKey = "trading_screen.title",
            DisableInputActionMaps = true,
            MusicType = AudioManager.MusicTypes.MainHub, AmbienceType = AudioManager.AmbienceTypes.MenusMarket,
        };
        const float room = 1920 - ListWidth - SwapWidth - 4 * Gap.Margin;
        scene.AddScreen(screen,
            new Box("Swaps", Pin.Along(Side.Left, ListWidth) with
            {
                Position = new(Gap.Margin, (Gap.Margin - Top) / 2), Size = new(ListWidth, -Top - Gap.Margin),
            })
            {
                new TweenAnimator { EntrySequence = Moves.SlideIn(Side.Left, Pace.PanelIn) },
                SnugPanel.Of(new("Inside")
                {
                    new Column { Padding = Gap.Tight, Spacing = Gap.Tight, Expands = Axis.Width }, screen.Tabs(), tabName, screen.List(),
                }),
            },
            new Box("Chosen swap", Pin.At(Align.TopRight, SwapWidth, 0, -Gap.Margin, -Top))
            {
                new Column { Spacing = Gap.Base, Alignment = Align.Top }, new SizeFitter { Fits = Axis.Height },
                new TweenAnimator { EntrySequence = Moves.SlideIn(Side.Right, Pace.PanelIn) },
                new Box("Sheet") { new LayoutElement { Min = new(SwapWidth, -1) }, new Column { Expands = Axis.Width }, Ui.Paper(), swap },
                screen.m_upsell,
            },
            // Placed above Tamsa's head.
            new Box("Words", Pin.At(Align.Top, room, 0, (ListWidth - SwapWidth) / 2, -Top))
            {
                new Column { Alignment = Align.Top }, new SizeFitter { Fits = Axis.Height },
                new Box("Tamsa says")
                {
                    Skin.Surface("plate"), new Column { Padding = new(Gap.Roomy, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Centre },
                    Ui.Label(Words.Of("trading_screen.tamsa"), TextSize.Small, colour: Palette.Thread), word,
                },
            });
    }

    [Tour("TradingScreen", From = "MainHubScreen")]
    static object Wrap() => new ContextData(BalancingManager.Get<TradeDefTable>().Get("trade_mint_wrap"));

    Box Tabs()
    {
        var group = new SuperToggleGroup();
        var tabs = new Box("Kinds") { group, new PadTabs(), new Row { Spacing = Gap.Tight, Expands = Axis.Width } };
        foreach (var (tag, icon) in (ReadOnlySpan<(string, string)>)
        [
            (TagManager.TAG_TRADE_ITEM_REHAB, "mint-wrap"), (TagManager.TAG_TRADE_ITEM_BOND, "clover-wreath"),
            (TagManager.TAG_TRADE_ITEM_TRAIT, "oat-biscuit"),
        ])
        {
            tabs.Add(TradingCategoryButtonUI.Build(tag, icon, group, out var button));
            button.TradingScreen = this;
            m_tabs.Add(button);
        }
        return tabs;
    }

    Box List()
    {
        var list = ScrollLists.Of(m_scrollGrid);
        list.Add(new LayoutElement { Flexible = new(1, 1) });
        return list;
    }
}
