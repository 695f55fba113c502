using Quorvik.StandIns;
using Quorvik.UI;

/// <summary>Asks for confirmation before a purchase for real money, with a link to the terms.</summary>
static class ConfirmationUISpendRealMoney
{
    public sealed class ContextData : ConfirmationPopup.ContextData
    {
        public required HxStoreProduct Product { get; init; }
        public override bool ClosePopupBeforeConfirmAction => true;

        public override ConfirmationPopup.ConfirmationType GetConfirmType() => ConfirmationPopup.ConfirmationType.SpendRealMoney;
    }

    public static Box Init(ConfirmationPopup popup, ConfirmationPopup.ContextData context)
    {
        var product = ((ContextData)context).Product;
        var card = new StoreProductComposite();
        var button = Ui.MainButton("", popup.ConfirmOnClick, "Confirm", "cart");
        var price = button.Get<HxButton>()!;
        var question = Ui.Popup("store.confirm.title",
        [
            new Box("Product")
            {
                new LayoutElement { Preferred = new(StoreShelf.CardWidth, StoreShelf.CardHeight - 70) },
                card,
                StoreCardUI.Face(withPrice: false),
            },
            PaymentNote.Build(),
            Ui.Button(Words.Of("store.confirm.terms"), OnButtonPressed, "Terms", type: ButtonLook.Quiet),
        ],
        [Ui.Button(Words.Of("core.cancel"), popup.Close, "Cancel"), button]);
        card.Show(product);
        price.UnsetContent<SuperButtonCostText>();
        price.SetContent(new SuperButtonText(SmartTextParser.Escape(product.GetCurrencyCode())));
        Utils.SetButtonRealMoneyCost(price,
            SmartTextParser.Escape(product.GetLocalisedPrice(includeDiscount: true, includeCurrencyCode: false)));
        return question;
    }

    public static void OnButtonPressed() => Browser.Follow(HxLinks.TermsOfUse);
}
