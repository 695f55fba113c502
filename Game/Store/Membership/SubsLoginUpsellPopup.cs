using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Advertises the membership once a day.</summary>
sealed class SubsLoginUpsellPopup : HxWindow
{
    const int FreeDays = 3;
    const float ButtonHeight = 104;
    const string UnderEighteen = "sub_upsell.purchase_u18", FreeTrial = "sub_upsell.free_trial", AMonth = "sub_upsell.length.month";

    static readonly Dictionary<SubscriptionOfferType, string> s_headers = new()
    {
        [SubscriptionOfferType.BaseMonthly] = "sub_upsell.purchase", [SubscriptionOfferType.OfferFree] = "sub_upsell.try",
    };

    readonly Box m_firstPurchaseParent, m_firstPurchaseText, m_freeTrialParent, m_freeTrialText, m_subscribeButton;
    readonly Box m_disclaimer = Ui.Text(Words.Of("store.subscriptions.disclaimer"), TextSize.Small, colour: Palette.InkSoft);
    readonly Box m_freeDisclaimer = Ui.Text(Words.Of("store.subscriptions.free_trial", FreeDays), TextSize.Small, colour: Palette.InkSoft);
    ASubscriptionOffer? m_offer;

    SubsLoginUpsellPopup()
    {
        m_firstPurchaseText = Ui.Label(Words.Of("store.subscriptions.first_purchase", ""), TextSize.Body);
        m_firstPurchaseParent = Line("amber", m_firstPurchaseText);
        m_freeTrialText = Ui.Label(Words.Of("store.subscriptions.tag.free", ""), TextSize.Body);
        m_freeTrialParent = Line("calendar", m_freeTrialText);
        m_subscribeButton = new("Subscribe")
        {
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Main, NeedsChoice = true, Clicked = OnPurchasePressed },
            new LayoutElement { Min = new(-1, ButtonHeight) },
            new Column { Padding = new(Gap.Wide, Gap.Base), Alignment = Align.Centre },
        };
    }

    [Scene("SubsLoginUpsellPopup")]
    static void Build(Scene scene)
    {
        var popup = new SubsLoginUpsellPopup();
        SubscriptionBenefit[] shown =
            [SubscriptionBenefit.DailyPC, SubscriptionBenefit.BonusStables, SubscriptionBenefit.ExclusiveCosmetics];
        scene.AddPopup(popup, Ui.Popup("sub_upsell.title",
            [
                new Box("Benefits")
                {
                    new Row { Spacing = Gap.Base, Alignment = Align.Centre },
                    shown.Select(static benefit => new SubscriptionSpecificBenefitUI(benefit).Build()),
                },
                PaymentNote.Build(), popup.m_firstPurchaseParent, popup.m_freeTrialParent, popup.m_disclaimer, popup.m_freeDisclaimer,
                MembershipLinks.Build(OnMoreDetailsPressed),
            ],
            [Ui.Button(Words.Of("sub_upsell.later"), popup.Close, "Later"), popup.m_subscribeButton], Ui.Wide));
    }

    [Tour("SubsLoginUpsellPopup")]
    static object Membership()
    {
        var membership = SubscriptionsManager.Instance.GetSubscription(SubscriptionsManager.MEMBERSHIP)!;
        return new SubsLoginUpsellContext(membership, membership.GetOffer(membership.GetActiveSubscriptionOfferType()));
    }

    public static void Launch(SubsLoginUpsellContext context) =>
        MainHubPendingActionsManager.OpenPopup("SubsLoginUpsellPopup", context);

    public static void OnMoreDetailsPressed() => NotASubscriberPopup.Launch(SubscriptionBenefit.UNKNOWN, showButtonPanel: false);

    public void OnPurchasePressed() => AgeCognitiveGateManager.Instance.TryShowCognitiveGate(() =>
    {
        if (m_offer != null) SubscriptionsManager.Instance.Purchase(m_offer).Forget();
    });

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        var data = context.UserDataCanCast<SubsLoginUpsellContext>() ? context.GetUserData<SubsLoginUpsellContext>() : null;
        m_offer = data?.SubscriptionOffer;
        if (m_offer?.Product is { } product)
        {
            HxAnalytics.CTAEvent.IAP.Subscription("Upsell", HxAnalytics.CountType.Impression);
            Show(m_offer, product);
        }
        else Close();
    }

    protected override void OnLanguageChanged()
    {
        if (m_offer?.Product is { } product) Show(m_offer, product);
    }

    /// <summary>Closes the popup if the player has become a member, here or in a screen that was opened from here.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        if (SubscriptionsManager.Instance.IsSubscribed) Close();
    }

    void Show(ASubscriptionOffer offer, HxStoreProduct product)
    {
        bool isFree = offer.Type == SubscriptionOfferType.OfferFree, isChild = HxConsentManager.Instance.IsAgeRestrictedUser;
        string days = Utils.GetNumberString(product.SubInfo?.SubscriptionOfferPeriodQuantity ?? 0);
        m_freeTrialParent.Active = m_freeDisclaimer.Active = isFree;
        m_freeTrialText.Get<LocaliseSmartText>()!.UpdateParameters(days);
        int bonus = SubscriptionsManager.Instance.TryGetFirstTimePurchaseForSubscription(offer.Type, out string rewardID)
            && BalancingManager.Get<RewardTable>().TryGet(rewardID, out var reward)
            ? reward.Currencies.Where(static money => money.Currency == CurrencyType.Premium).Sum(static money => money.Amount) : 0;
        m_firstPurchaseParent.Active = bonus > 0;
        m_firstPurchaseText.Get<LocaliseSmartText>()!.UpdateParameters(Utils.GetNumberString(bonus));

        string price = ProductPriceUI.PriceOf(product, includeDiscount: false, includeCurrencyCode: true);
        string header = Words.Of(isChild ? UnderEighteen : s_headers.GetValueOrDefault(offer.Type, UnderEighteen));
        string terms = isFree ? Words.Of(FreeTrial, days, new RichText(price))
            : isChild ? price + Words.Of(AMonth) : price;
        var button = m_subscribeButton.Get<HxButton>()!;
        button.SetContent(new SuperButtonCostText($"<s=1.2>{header}</s>"));
        button.SetContent(new SuperButtonRealCostText(terms));
        button.Interactable = !product.IsPendingPayment;
    }

    static Box Line(string icon, Box words) => new("Line")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon(icon, 36), words,
    };
}

/// <summary>The offer to advertise. Without one, the popup closes at once.</summary>
sealed record SubsLoginUpsellContext(Subscription Subscription, ASubscriptionOffer? SubscriptionOffer);
