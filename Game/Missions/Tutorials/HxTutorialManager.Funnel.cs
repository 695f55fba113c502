using Quorvik.Core.Logging;

/// <summary>Reports the player's progress in tutorials.</summary>
partial class HxTutorialManager
{
    /// <summary>One order for each variant of the experiment.</summary>
    public IReadOnlyDictionary<ABBucketSetup, HxFunnelSteps> FunnelStepOrders { get; init; } = HxFunnelSteps.Orders;
    public FlagChaseFunnelSteps FlagChaseFunnelSteps { get; init; } = new();
    public BarrelRacingFunnelSteps BarrelRacingFunnelSteps { get; init; } = new();
    public TradingFunnelSteps TradingFunnelSteps { get; init; } = new();
    public TraitUpgradeFunnelSteps TraitUpgradeFunnelSteps { get; init; } = new();

    public static void SendFunnelEvent(HxFunnelSteps.FunnelSteps step, string details)
    {
        HxQemTracking.Instance.FirstRides.BeforeFunnelEventSend();
        int progression = Instance.GetFunnelStepProgression(step);
        bool isFinalStep = progression == Instance.GetFunnelStepProgression(HxFunnelSteps.FunnelSteps.Conversation_Outro);
        HxAnalytics.Funnel.FTUE(progression, isFinalStep, step.ToString().Replace('_', '~'), Instance.GetBucketNumber(), details);
    }

    /// <summary>The position of a step in the player's first hour, starting with 1; 0 when it isn't included.</summary>
    public int GetFunnelStepProgression(HxFunnelSteps.FunnelSteps step)
    {
        if (FunnelStepOrders.TryGetValue((ABBucketSetup)GetBucketNumber(), out var order)) return order.GetProgression(step);
        Log.Error(LogID.FTUE, "Bucket doesn't have a full sets order list defined");
        return 0;
    }

    public int GetBarrelRacingFunnelStepProgression(BarrelRacingFunnelSteps.FunnelSteps step) =>
        BarrelRacingFunnelSteps.GetProgression(step);
    public int GetFlagChaseFunnelStepProgression(FlagChaseFunnelSteps.FunnelSteps step) => FlagChaseFunnelSteps.GetProgression(step);
    public int GetTradingFunnelStepProgression(TradingFunnelSteps.FunnelSteps step) => TradingFunnelSteps.GetProgression(step);
    public int GetTraitUpgradeFunnelStepProgression(TraitUpgradeFunnelSteps.FunnelSteps step) =>
        TraitUpgradeFunnelSteps.GetProgression(step);
}
