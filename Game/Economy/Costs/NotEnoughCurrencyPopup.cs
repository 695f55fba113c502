using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Tells the player which currency is missing. Amber and scouting tokens can be bought in the store.</summary>
sealed class NotEnoughCurrencyPopup() : ANotEnoughPopup<NotEnoughCurrencyPopup.ContextData>(
    "purse.missing_currency.to_store", "To the store", "cart")
{
    const float PictureSize = 120;

    readonly Box m_titleText = Ui.PopupTitle(Words.Of("purse.missing_currency.title", ""));
    readonly Box m_bodyText = Ui.Text("");
    readonly Box m_paymentNote = PaymentNote.ForAmber();
    readonly Box m_picture = Ui.Icon("amber", PictureSize);

    public readonly record struct ContextData(CurrencyType CurrencyType, int AmountRequired);

    [Scene("NotEnoughCurrencyPopup")]
    static void Build(Scene scene)
    {
        var popup = new NotEnoughCurrencyPopup();
        scene.AddPopup(popup, Ui.Popup(popup.m_titleText, [popup.m_picture, popup.m_bodyText, popup.m_paymentNote], popup.Buttons));
    }

    [Tour("NotEnoughCurrencyPopup")]
    static object MuchAmber() => new ContextData(CurrencyType.Premium, 5000);

    /// <param name="amountRequired">The whole price, not just the missing part.</param>
    public static void Launch(CurrencyType currencyType, int amountRequired) =>
        FlowManager.Instance.ReliableTriggerWithContext("NotEnoughCurrencyPopup", new ContextData(currencyType, amountRequired));

    public void GoToStoreOnClick()
    {
        Close();
        StoreScreen.Launch(Context.CurrencyType == CurrencyType.Scout ? StoreScreenTab.PCDeals : StoreScreenTab.CurrencyPacks,
            suppressOfferRefresh: false, showLoadingScreen: true, HxFlowManager.TRANSITION_LOADING_SCREEN);
    }

    protected override void OpenSource() => GoToStoreOnClick();

    protected override Task Fill(ContextData context)
    {
        var currency = context.CurrencyType;
        HasWayOut = currency is CurrencyType.Premium or CurrencyType.Scout;
        if (currency == CurrencyType.None)
        {
            Log.Error(LogID.UI, "NotEnoughCurrencyPopup launched without CurrencyType");
            return Task.CompletedTask;
        }
        m_picture.Get<Image>()!.Sprite = Skin.Icon(IconOf(currency));
        OnLanguageChanged();
        return base.Fill(context);
    }

    protected override void OnLanguageChanged()
    {
        var (currency, amount) = Context;
        if (currency == CurrencyType.None) return;
        string name = HxStringHelpers.GetCurrencyString(currency);
        // There is no inline icon for rosettes.
        bool hasPicture = currency != CurrencyType.CommunityPoints;
        string cost = Utils.GetCurrencyCostString(currency, amount, includeIcon: hasPicture, useCantAffordTextColour: false)!;
        m_titleText.Get<LocaliseSmartText>()!.UpdateParameters(name);
        string body = LocalisationManager.Instance.TranslateWithParameter("purse.missing_currency.body", [new RichText(cost), name]);
        if (currency == CurrencyType.Soft) body += " " + LocalisationManager.Instance.Translate("purse.missing_currency.coins");
        m_bodyText.Get<ASmartText>()!.Text = currency == CurrencyType.Premium ? Utils.AppendPremiumCostSuffix(body, amount) : body;
        m_paymentNote.Active = currency == CurrencyType.Premium;
    }

    static string IconOf(CurrencyType currency) => currency switch
    {
        CurrencyType.Soft => "coin-shoe",
        CurrencyType.Premium => "amber",
        CurrencyType.Scout => "coin-clover",
        _ => "rosette",
    };
}
