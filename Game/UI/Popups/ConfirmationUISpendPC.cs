/// <summary>Asks for confirmation before amber is spent, and shows the amounts before and after.</summary>
static class ConfirmationUISpendPC
{
    public sealed class ContextData : ConfirmationPopup.ContextData
    {
        public required int PCCost { get; init; }
        /// <summary>If this is empty, a general question is shown.</summary>
        public string TranslatedStringOverride { get; init; } = "";
        public override bool ClosePopupBeforeConfirmAction => true;

        public override ConfirmationPopup.ConfirmationType GetConfirmType() => ConfirmationPopup.ConfirmationType.SpendPC;
    }

    const float Amber = 150;

    public static Box Init(ConfirmationPopup popup, ConfirmationPopup.ContextData context)
    {
        var spending = (ContextData)context;
        var (cost, text) = (spending.PCCost, spending.TranslatedStringOverride);
        if (text.Length == 0) text = Words.Of("confirm_spend_pc_desc", Utils.AppendPremiumCostSuffix(Utils.GetNumberString(cost), cost));
        return ConfirmationUIGeneric.Card(popup, Words.Of("confirm_spend_pc_title"), text, Words.Of("BUTTON_OK"), Words.Of("core.cancel"),
            new(cost, CurrencyType.Premium), Remains(cost), PaymentNote.ForAmber());
    }

    static Box Remains(int cost)
    {
        int amount = Inventory.Instance.GetCurrency(CurrencyType.Premium);
        return new("Amber")
        {
            new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, Ui.Icon("amber", Amber),
            Ui.Heading(Utils.GetNumberString(amount), TextSize.Title, Palette.InkSoft), Ui.Icon("arrow-right", 40),
            Ui.Heading(Utils.GetNumberString(Math.Max(0, amount - cost)), TextSize.Display),
        };
    }
}
