using System.Globalization;
using Quorvik.Tutorial;
using static HxFunnelSteps;

/// <summary>Notes that the player has come to a step of the first hour.</summary>
class FunnelEventAction(FunnelSteps step = FunnelSteps.None) : AInstantAction
{
    protected override void PerformInstant() => HxTutorialManager.SendFunnelEvent(step, GetDetails());

    /// <summary>As it is at that moment.</summary>
    protected virtual string GetDetails() => "";

    protected static string Decimal(int number) => number.ToString(CultureInfo.InvariantCulture);
}

/// <summary>With the number of clothes that were tried on.</summary>
sealed class AvatarCustomizationFunnelEventAction(FunnelSteps step) : FunnelEventAction(step)
{
    protected override string GetDetails() => Decimal(HxQemTracking.Instance.AvatarCustomizationTaps);
}

/// <summary>With what the last competition has brought.</summary>
sealed class DressUpFunnelEventAction(FunnelSteps step) : FunnelEventAction(step)
{
    protected override string GetDetails() => Decimal(HxQemTracking.Instance.LastDressUpStarIncrements);
}

/// <summary>With the number of looks at another horse.</summary>
sealed class HorseSelectionFunnelEventAction(FunnelSteps step) : FunnelEventAction(step)
{
    protected override string GetDetails() => Decimal(HxQemTracking.Instance.HorseSelectionTaps);
}

/// <summary>With whether there will be reminders.</summary>
sealed class NotificationFunnelEventAction(FunnelSteps step) : FunnelEventAction(step)
{
    protected override string GetDetails() => HxNotificationsManager.Instance.HasPermissions.ToString();
}

/// <summary>Where players of different buckets come to different steps.</summary>
sealed class PlayOrBackFunnelEventAction(params PlayOrBackFunnelEventAction.ABFunnelStep[] bucketSteps) : AInstantAction
{
    public readonly record struct ABFunnelStep(ABBucketSetup Bucket, FunnelSteps Step);

    protected override void PerformInstant()
    {
        foreach (var (bucket, step) in bucketSteps)
            if ((int)bucket == HxTutorialManager.Instance.GetBucketNumber()) HxTutorialManager.SendFunnelEvent(step, "");
    }
}

/// <summary>Notes a step of the lessons in barrels.</summary>
sealed class BarrelRacingFunnelEventAction(BarrelRacingFunnelSteps.FunnelSteps step) : AInstantAction
{
    protected override void PerformInstant() => BarrelRacingManager.Instance.SendBarrelRacingFunnelEvent(step, "");
}

/// <summary>Notes a step of the lessons in the flag chase.</summary>
sealed class FlagChaseFunnelEventAction(FlagChaseFunnelSteps.FunnelSteps step) : AInstantAction
{
    protected override void PerformInstant() => FlagChaseManager.Instance.SendFlagChaseFunnelEvent(step, "");
}

/// <summary>Notes a step of the lesson in trading.</summary>
sealed class TradingFunnelEventAction(TradingFunnelSteps.FunnelSteps step) : AInstantAction
{
    protected override void PerformInstant() => TradingManager.SendTradingFunnelEvent(step);
}

/// <summary>Notes a step of the lesson in traits.</summary>
/// <param name="sendPreviousScreenDetails">With the place that the player comes from.</param>
sealed class TraitUpgradeFunnelEventAction(TraitUpgradeFunnelSteps.FunnelSteps step, bool sendPreviousScreenDetails = false)
    : AInstantAction
{
    protected override void PerformInstant() =>
        HorseTraitsManager.SendTraitUpgradeFunnelEvent(step, sendPreviousScreenDetails ? HxWindow.PreviousWindow : "");
}
