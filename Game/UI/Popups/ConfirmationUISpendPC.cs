/// <summary>Asks before amber is spent.</summary>
sealed class ConfirmationUISpendPC : ConfirmationPopup.ContextData
{
    public required int PCCost { get; init; }
    /// <summary>An empty one asks in general words.</summary>
    public string TranslatedStringOverride { get; init; } = "";

    public override Box Card(ConfirmationPopup popup) => new ConfirmationUIGeneric
    {
        Title = static () => Words.Of("confirm_spend_pc_title"), Desc = Question, Cost = new(PCCost, CurrencyType.Premium),
        Confirm = static () => Words.Of("BUTTON_OK"), Cancel = static () => Words.Of("core.cancel"),
    }.Card(popup);

    string Question() => TranslatedStringOverride.Length > 0 ? TranslatedStringOverride
        : Words.Of("confirm_spend_pc_desc", Utils.AppendPremiumCostSuffix(Utils.GetNumberString(PCCost), PCCost));
}
