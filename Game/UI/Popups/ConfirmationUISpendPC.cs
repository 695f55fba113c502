/// <summary>Asks before amber is spent.</summary>
static class ConfirmationUISpendPC
{
    public sealed class ContextData : ConfirmationPopup.ContextData
    {
        public required int PCCost { get; init; }
        /// <summary>An empty one asks in general words.</summary>
        public string TranslatedStringOverride { get; init; } = "";
        public override bool ClosePopupBeforeConfirmAction => true;

        public override ConfirmationPopup.ConfirmationType GetConfirmType() => ConfirmationPopup.ConfirmationType.SpendPC;
    }

    public static Box Init(ConfirmationPopup popup, ConfirmationPopup.ContextData context)
    {
        var spending = (ContextData)context;
        var (cost, text) = (spending.PCCost, spending.TranslatedStringOverride);
        return ConfirmationUIGeneric.Card(popup, Words.Of("confirm_spend_pc_title"),
            text.Length > 0 ? text : Words.Of("confirm_spend_pc_desc", Utils.AppendPremiumCostSuffix(Utils.GetNumberString(cost), cost)),
            Words.Of("BUTTON_OK"), Words.Of("core.cancel"), new(cost, CurrencyType.Premium));
    }
}
