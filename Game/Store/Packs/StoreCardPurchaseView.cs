using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>The button with the price of a pack; also shows the state of the last purchase.</summary>
sealed class StoreCardPurchaseView : Component, IInformationView<HxStoreProduct>
{
    const float ButtonHeight = 56, PendingHeight = 34;

    readonly Box m_pendingPaymentContainer = Pending("clock", "store.pending_payment", "brassDark");
    readonly Box m_pendingCollectContainer = Pending("gift", "store.pending_collect", "good");
    HxButton m_purchaseButton = null!;
    HxStoreProduct? m_storeProduct;

    public static Box Build()
    {
        var view = new StoreCardPurchaseView();
        var button = StorePictures.PriceButton(view.OnButtonPressed, out view.m_purchaseButton);
        button.Add(new AutoPurchasePendingStateHandler());
        return new("Purchase")
        {
            view,
            new Box("Price", Pin.Along(Side.Bottom, ButtonHeight) with { Position = new(0, 14), Size = new(-28, ButtonHeight) }) { button },
            new Box("State", Pin.Along(Side.Top, PendingHeight) with { Position = new(0, -122), Size = new(-40, PendingHeight) })
            {
                view.m_pendingPaymentContainer, view.m_pendingCollectContainer,
            },
        };
    }

    public void Show(HxStoreProduct product)
    {
        m_storeProduct = product;
        m_purchaseButton.Owner.Name = product.Id;
        bool isReady = product.IsReady, isPaying = isReady && product.IsPendingPayment;
        m_pendingPaymentContainer.Active = isPaying;
        m_pendingCollectContainer.Active = isReady && !isPaying && product.IsPendingCollect;
        m_purchaseButton.Interactable = isReady && !isPaying && !(product.IsNonConsumable && product.IsOwned);
        m_purchaseButton.SetContent(new SuperButtonText(isReady ? PriceOf(product) : HxStoreProduct.INVALID_PRICE));
        if (!isReady) Log.Info(LogID.UI, "IsReady: {0} - {1}", product.Id, product.IsReady);
    }

    /// <summary>There is a parental gate before a purchase.</summary>
    public void OnButtonPressed() => AgeCognitiveGateManager.Instance.TryShowCognitiveGate(ConfirmPurchase);

    public async Task BuyAndRefresh()
    {
        if (m_storeProduct is not { } product) return;
        await HxStoreManager.Instance.PurchaseProduct(product);
        if (this && m_storeProduct == product) Show(product);
    }

    void ConfirmPurchase() => BuyAndRefresh().Forget();

    /// <summary>The price is escaped, as the text from the store could contain markup characters.</summary>
    static string PriceOf(HxStoreProduct product) => product.IsAdWatchRequired ? Words.Of("button.ad_collect")
        : SmartTextParser.Escape(product.GetLocalisedPrice(includeDiscount: false, includeCurrencyCode: true));

    static Box Pending(string icon, string key, string colour) => new(key, active: false)
    {
        new Row { Spacing = Gap.Hair, Alignment = Align.Centre },
        Skin.Surface("badge", colour),
        new Box("Sign") { new LayoutElement { Preferred = new(22, 22) }, Skin.Picture(Skin.LineIcon(icon), Palette.Cream) },
        Ui.Label(Words.Of(key), TextSize.Tag, colour: Palette.Cream),
    };
}
