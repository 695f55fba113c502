using Quorvik.TreeFlowManager;

/// <summary>Will say what is missing, and lead to where more can be had.</summary>
static class NotEnoughCurrencyPopup
{
    public sealed record ContextData(CurrencyType CurrencyType, int AmountRequired);

    public static void Launch(CurrencyType currencyType, int amountRequired) =>
        FlowManager.Instance.ReliableTriggerWithContext("NotEnoughCurrencyPopup", new ContextData(currencyType, amountRequired));
}
