using Quorvik.UI;

/// <summary>An offer in the main hub. A press opens its details in the store.</summary>
sealed class MainHubOfferUpsellItemUI : ScrollGridObject
{
    const float PictureSize = 84;

    readonly OfferComposites m_composites = new();
    readonly SpriteAsyncImage m_visualsImage = new();
    readonly Box m_visuals;
    OfferPictureUI m_picture = null!;
    OffersModel.CurrentOffer m_offer = null!;

    MainHubOfferUpsellItemUI() => m_visuals = StorePictures.Frame(m_visualsImage, PictureSize);

    public static Box Build()
    {
        var item = new MainHubOfferUpsellItemUI();
        var name = Ui.Fitting(Ui.Heading(Words.Of(""), TextSize.Label, Palette.Cream));
        var expiry = Ui.Text(Words.Of(""), TextSize.Small, Align.Left, Palette.Cream);
        Ui.Place(name, Align.Left);
        return new("Offer", Pin.At(Align.Centre, MainHubUpsellsScrollGrid.ItemWidth, MainHubUpsellsScrollGrid.ItemHeight))
        {
            item, item.m_composites.All,
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Plate, Clicked = item.ButtonOnClick },
            new Box("Mat", Pin.At(Align.Left, PictureSize, PictureSize, Gap.Tight, 0))
            {
                OfferPictureUI.Build(new(PictureSize), out item.m_picture), item.m_visuals,
            },
            new Box("Words", Pin.Fill(new(PictureSize + 2 * Gap.Tight + Gap.Hair, Gap.Tight, Gap.Tight, Gap.Tight)))
            {
                new Column { Spacing = Gap.Hair, Alignment = Align.Left, Expands = Axis.Width },
                new OfferNameUI(name.Get<LocaliseTextBase>()!), name,
                new Box("Until") { new Column { Expands = Axis.Width }, new OfferExpiryUI(expiry.Get<LocaliseSmartText>()!), expiry },
            },
        };
    }

    public void Init(OffersModel.CurrentOffer offer, OfferDef offerDef, HxStoreProduct storeProduct)
    {
        m_offer = offer;
        Owner.Name = offerDef.OfferID;
        m_composites.Show(offer, offerDef, storeProduct);
        m_picture.ShowBacking(offerDef, offer);
        var looks = OfferManager.Instance.OfferUIDatabase;
        var picture = looks.TryGetDef(offerDef.OfferVisualID, out var def) ? def!.HubUpsellImgOverride : null;
        m_visuals.Active = picture != null;
        if (picture != null) m_visualsImage.LoadSprite(picture, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        MainHubScreen.Instance?.SendCTAImpression(offer.OfferID,
            () => HxAnalytics.CTAEvent.IAP.Offer(offer.OfferID, HxAnalytics.CountType.Impression));
    }

    public void ButtonOnClick() => OfferDetailsScreen.LaunchFromOutside(m_offer, isUpsell: false);
}
