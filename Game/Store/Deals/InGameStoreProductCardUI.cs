using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>The card of a product: its picture, its name, and a button with the price.</summary>
sealed class InGameStoreProductCardUI : ScrollGridObject
{
    const float MatHeight = 148, PictureSize = 138, ButtonHeight = 56;

    readonly InGameStoreProductComposite m_composite = new();
    readonly SpriteAsyncImage m_icon = new();
    readonly GachaIconUI m_gachaIconUI;
    readonly Box m_iconUI, m_gachaUI, m_infoButtonUI;
    HxButton m_buyButton = null!;
    HxInGameStoreProduct m_storeProduct = null!;
    StoreContentTab_PCDeals? m_storeTab;
    GachaModifier? m_gachaModifier;

    InGameStoreProductCardUI()
    {
        HorizontalAnchor = Anchor.AlignCenter;
        m_iconUI = StorePictures.Frame(m_icon, PictureSize);
        m_gachaUI = GachaIconUI.Build(PictureSize, out m_gachaIconUI);
        m_infoButtonUI = Ui.IconButton("info", InfoButtonOnClick, "Info", ButtonLook.Quiet);
        m_infoButtonUI.Transform.Pin = Pin.At(Align.TopRight, 52, 52, -2, -2);
    }

    public static Box Build()
    {
        var card = new InGameStoreProductCardUI();
        var desc = Ui.Fitting(Ui.Text(Words.Of(""), TextSize.Small));
        var button = StorePictures.PriceButton(card.OnPurchasePressed, out var price);
        card.m_buyButton = price;
        var level = Ui.Label(Words.Of("store.unlocked_by_closet", 1), TextSize.Tag, colour: Palette.Cream);
        var locked = new Box("Locked", Pin.At(Align.BottomLeft, 0, 34, 6, 6))
        {
            new SizeFitter { Fits = Axis.Width }, new Row { Padding = new(Gap.Tight, 0), Spacing = Gap.Hair, Alignment = Align.Centre },
            Skin.Surface("tag"),
            new Box("Lock") { new LayoutElement { Preferred = new(22, 22) }, Skin.Picture(Skin.LineIcon("lock"), Palette.Cream) },
            level,
        };
        Box[] mats = [Mat("uncommonMat"), Mat("straw"), Mat("lakeLight"), Mat("legendaryMat")];
        // There is only one card with energy, so the rest of its shelf is free.
        var guest = StoreGuest.Build();
        return new("Deal", Pin.At(Align.Centre, StoreShelf.CardWidth, StoreShelf.CardHeight))
        {
            card,
            card.m_composite,
            Skin.Surface("card"),
            new InGameStoreProductCostUI(price),
            new InGameStoreProductDescUI(desc.Get<LocaliseSmartText>()!),
            new InGameStoreProductLockedUI(price, locked, level.Get<LocaliseSmartText>()!),
            new InGameStoreProductTypeToggleUI([mats[0]], [mats[1], guest], [mats[2]], [mats[3]]),
            new Box("Picture", Pin.Along(Side.Top, MatHeight) with { Position = new(0, -12), Size = new(-24, MatHeight) })
            {
                mats, card.m_iconUI, card.m_gachaUI, locked,
            },
            new Box("Words", Pin.Fill(new(14, ButtonHeight + 16, 14, MatHeight + 14))) { desc },
            new Box("Price", Pin.Along(Side.Bottom, ButtonHeight) with { Position = new(0, 14), Size = new(-28, ButtonHeight) }) { button },
            card.m_infoButtonUI,
            guest,
        };
    }

    /// <summary>The card waits in the pool for the next store, so it must not keep the closed one in memory.</summary>
    public override void OnDespawn() => m_storeTab = null;

    /// <summary>Returns the ID for analytics.</summary>
    public static string AnalyticsIDOf(HxInGameStoreProduct product) => product.HasReward ? product.RewardID : product.ItemID;

    public void Initialise(HxInGameStoreProduct storeProduct, StoreContentTab_PCDeals storeTab)
    {
        (m_storeProduct, m_storeTab) = (storeProduct, storeTab);
        m_composite.Show(storeProduct);
        m_buyButton.Owner.Name = storeProduct.Id;
        m_gachaModifier = storeProduct.HasItem
            ? BalancingManager.Get<GachaModifierTable>().GetModifierForItem(storeProduct.ItemID) : null;
        m_infoButtonUI.Active = m_gachaUI.Active = m_gachaModifier != null;
        m_iconUI.Active = m_gachaModifier == null;
        if (m_gachaModifier != null) m_gachaIconUI.Show(m_gachaModifier);
        else ShowIcon(storeProduct.ProductDef);
    }

    public void InfoButtonOnClick()
    {
        if (m_gachaModifier != null) GachaModifierInfoPopup.Launch(m_gachaModifier);
    }

    /// <summary>Buys the product, or shows which currency is missing. Asks for confirmation before amber is spent.</summary>
    public void OnPurchasePressed()
    {
        var product = m_storeProduct;
        if (InGameStoreProductCostUI.CostListOf(product) == null) return;
        HxAnalytics.CTAEvent.IAP.PCDeals(AnalyticsIDOf(product), HxAnalytics.CountType.Click);
        HxAnalytics.QemInfo reason = product.HasItem ? HxQemTracking.GetItemQemString(product.ItemID) ?? "" : product.Id;
        Utils.TrySpendCostListWithErrorPopup(product.CostID, () => Give(product, reason), reason);
    }

    void Give(HxInGameStoreProduct product, HxAnalytics.QemInfo reason)
    {
        UiSounds.Play(UiSounds.Purchase);
        if (product.HasReward) RewardManager.Instance.GiveReward(product.RewardID, showRewardsPopup: true);
        else if (product.HasItem)
        {
            Inventory.Instance.IncrementItem(product.ItemID, 1, reason);
            GenericRewardsPopup.LaunchBought(new([new(product.ItemID, 1)]));
        }
        HxAnalytics.CTAEvent.IAP.PCDeals(AnalyticsIDOf(product), HxAnalytics.CountType.Conversion);
        m_storeTab?.Refresh(fullReset: false);
    }

    void ShowIcon(InGameStoreProductDef product)
    {
        var picture = StorePictures.Of(product.ImageID);
        if (picture == null)
        {
            Log.Error(LogID.UI, "Invalid image_id {0} for InGameStoreProduct: {1}", product.ID, product.ImageID);
            m_iconUI.Active = false;
            return;
        }
        m_icon.LoadSprite(picture, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }

    static Box Mat(string colour) => new("Mat", active: false) { Skin.Surface("mat", colour) };
}
