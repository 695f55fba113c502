using Quorvik.TreeFlowManager;

/// <summary>Will say which things are missing, and lead to a trade.</summary>
static class NotEnoughItemsPopup
{
    public sealed record ContextData(string ItemID, int AmountRequired);

    public static void Launch(string itemID, int amountRequired) =>
        FlowManager.Instance.ReliableTriggerWithContext("NotEnoughItemsPopup", new ContextData(itemID, amountRequired));
}
