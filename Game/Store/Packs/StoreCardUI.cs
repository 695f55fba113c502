using Quorvik.UI;

/// <summary>The card of a product that is sold for real money.</summary>
sealed class StoreCardUI : ScrollGridObject
{
    readonly StoreProductComposite m_storeCardComposite = new();
    Box m_board = null!;

    /// <summary>The first card of a row contains the shelf for the whole row.</summary>
    public bool HasBoard { set => m_board.Active = value; }

    public static Box Build()
    {
        var card = new StoreCardUI { HorizontalAnchor = Anchor.AlignCenter };
        return new("Pack", Pin.At(Align.Centre, StoreShelf.CardWidth, StoreShelf.CardHeight))
        {
            card, card.m_storeCardComposite, (card.m_board = StoreShelf.BoardOfRow()), Face(),
        };
    }

    /// <summary>Builds the visible part of the card; also used in the popup that asks for confirmation.</summary>
    public static Box Face(bool withPrice = true) => new("Face")
    {
        Skin.Surface("card"), StoreCardMainView.Build(), withPrice ? StoreCardPurchaseView.Build() : null,
    };

    /// <summary>Builds the card for a membership among the packs.</summary>
    public static Box BuildSubscription()
    {
        var card = new StoreCardUI { HorizontalAnchor = Anchor.AlignCenter };
        var price = Ui.Label("");
        return new("Membership", Pin.At(Align.Centre, StoreShelf.CardWidth, StoreShelf.CardHeight))
        {
            card,
            card.m_storeCardComposite,
            (card.m_board = StoreShelf.BoardOfRow()),
            Skin.Surface("card"),
            new Column { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Top },
            Ui.Portrait("membership", 120, "lakeLight"),
            Ui.Heading(Words.Of("store.tab.subs"), TextSize.Heading),
            new Box("Price") { new Row { Alignment = Align.Centre }, new ProductPriceUI { Text = price.Get<ASmartText>() }, price },
            Ui.Button(Words.Of("store.subscription.see"), static () => StoreScreen.Launch(StoreScreenTab.Subs)),
        };
    }

    public void Init(HxStoreProduct product) => m_storeCardComposite.Show(product);
}
