using Quorvik.UI;

/// <summary>The card that opens the offerwall; as wide as the shelves.</summary>
sealed class StoreCardOfferwall : Component
{
    const float Height = 120, PictureSize = 92;

    public static Box Build()
    {
        var card = new StoreCardOfferwall();
        var words = Ui.Label(Words.Of("store.offerwall.desc"), place: Align.Left);
        words.Add(new LayoutElement { Flexible = new(1, -1) });
        return new("Offerwall", Pin.At(Align.Centre, StoreShelf.CardWidth, Height))
        {
            new ScrollGridObject { ColumnSpan = 0, HorizontalAnchor = ScrollGridObject.Anchor.ExpandSize },
            card,
            Skin.Surface("card"),
            new Row { Padding = new(Gap.Roomy, Gap.Tight), Spacing = Gap.Roomy, Alignment = Align.Left },
            Ui.Portrait("play", PictureSize, "lakeLight"),
            words,
            Ui.Button(Words.Of("store.offerwall.open"), card.OnOfferwallButtonClicked, "Open the offerwall", "amber"),
        };
    }

    public void OnOfferwallButtonClicked()
    {
        if (!HxAdvertising.Exists) return;
        Report(HxAnalytics.CountType.Click);
        HxAdvertising.Instance.ShowOfferwall(null);
    }

    public static void Report(HxAnalytics.CountType what) =>
        HxAnalytics.CTAEvent.Offerwall.Upsell(HxAnalytics.CTAEvent.Offerwall.ImpressionType.OfferWall, what);
}
