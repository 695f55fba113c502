using System.Globalization;
using Hx.Notifications;
using Quorvik.Tutorial;
using static HxFunnelSteps;

/// <summary>Reports a step of the first hour to analytics.</summary>
class FunnelEventAction(FunnelSteps step = FunnelSteps.None) : AInstantAction
{
    protected override void PerformInstant() => HxTutorialManager.SendFunnelEvent(step, GetDetails());

    /// <summary>Read at the moment of the event.</summary>
    protected virtual string GetDetails() => "";

    protected static string Decimal(int number) => number.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Adds the number of cosmetics that were tried on.</summary>
sealed class AvatarCustomizationFunnelEventAction(FunnelSteps step) : FunnelEventAction(step)
{
    protected override string GetDetails() => Decimal(HxQemTracking.Instance.AvatarCustomizationTaps);
}

/// <summary>Adds the result of the last style show.</summary>
sealed class DressUpFunnelEventAction(FunnelSteps step) : FunnelEventAction(step)
{
    protected override string GetDetails() => Decimal(HxQemTracking.Instance.LastDressUpStarIncrements);
}

/// <summary>Adds the number of horses that the player looked at.</summary>
sealed class HorseSelectionFunnelEventAction(FunnelSteps step) : FunnelEventAction(step)
{
    protected override string GetDetails() => Decimal(HxQemTracking.Instance.HorseSelectionTaps);
}

/// <summary>Adds whether the player wants reminders.</summary>
sealed class NotificationFunnelEventAction(FunnelSteps step) : FunnelEventAction(step)
{
    protected override string GetDetails() => HxNotificationsManager.Instance.HasPermissions.ToString();
}

/// <summary>For steps that depend on the player's variant of the experiment.</summary>
sealed class PlayOrBackFunnelEventAction(params PlayOrBackFunnelEventAction.ABFunnelStep[] bucketSteps) : AInstantAction
{
    public readonly record struct ABFunnelStep(ABBucketSetup Bucket, FunnelSteps Step);

    protected override void PerformInstant()
    {
        foreach (var (bucket, step) in bucketSteps)
            if ((int)bucket == HxTutorialManager.Instance.GetBucketNumber()) HxTutorialManager.SendFunnelEvent(step, "");
    }
}

/// <summary>Reports a step of the barrel race tutorial.</summary>
sealed class BarrelRacingFunnelEventAction(BarrelRacingFunnelSteps.FunnelSteps step) : AInstantAction
{
    protected override void PerformInstant() => BarrelRacingManager.Instance.SendBarrelRacingFunnelEvent(step, "");
}

/// <summary>Reports a step of the flag chase tutorial.</summary>
sealed class FlagChaseFunnelEventAction(FlagChaseFunnelSteps.FunnelSteps step) : AInstantAction
{
    protected override void PerformInstant() => FlagChaseManager.Instance.SendFlagChaseFunnelEvent(step, "");
}

/// <summary>Reports a step of the trading tutorial.</summary>
sealed class TradingFunnelEventAction(TradingFunnelSteps.FunnelSteps step) : AInstantAction
{
    protected override void PerformInstant() => TradingManager.SendTradingFunnelEvent(step);
}

/// <summary>Reports a step of the traits tutorial.</summary>
/// <param name="sendPreviousScreenDetails">Adds the previous screen.</param>
sealed class TraitUpgradeFunnelEventAction(TraitUpgradeFunnelSteps.FunnelSteps step, bool sendPreviousScreenDetails = false)
    : AInstantAction
{
    protected override void PerformInstant() =>
        HorseTraitsManager.SendTraitUpgradeFunnelEvent(step, sendPreviousScreenDetails ? HxWindow.PreviousWindow : "");
}
