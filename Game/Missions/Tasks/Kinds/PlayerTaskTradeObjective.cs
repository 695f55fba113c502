/// <summary>Requires trades.</summary>
sealed class PlayerTaskTradeObjective : APlayerTaskMissionObjective
{
    /// <summary>The required result of the trade; empty for any.</summary>
    public string OutputItemID { get; set; } = "";

    public override PlayerTaskType GetTaskType() => PlayerTaskType.Trade;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        OutputItemID = BalancingManager.Get<TradeObjectiveTable>().GetObjective(ObjectiveID)?.OutputItemID ?? "";
        if (!IsComplete()) TradingManager.Instance.OnTradeExecuted += OnTradeExecuted;
    }

    public override void Cleanup()
    {
        if (TradingManager.Exists) TradingManager.Instance.OnTradeExecuted -= OnTradeExecuted;
    }

    void OnTradeExecuted(TradeDef trade, IReadOnlyDictionary<string, int> outputItems)
    {
        if (OutputItemID.Length == 0 || outputItems.ContainsKey(OutputItemID)) IncrementProgress(1);
    }
}
