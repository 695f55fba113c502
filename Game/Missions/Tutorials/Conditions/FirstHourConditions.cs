using Quorvik.Tutorial;

/// <summary>True when the style show comes first, or when the time trial is complete.</summary>
sealed class ABDressUpStepReadyCondition : ATutorialCondition
{
    public override bool IsConditionMet() =>
        HxTutorialManager.Instance.DressUpTutorialFirst || HxTutorialManager.Instance.IsLastTimeTrialStepComplete();
}

/// <summary>True when the time trial comes first, or when the style show is complete.</summary>
sealed class ABTimeTrialStepReadyCondition : ATutorialCondition
{
    public override bool IsConditionMet() =>
        !HxTutorialManager.Instance.DressUpTutorialFirst || HxTutorialManager.Instance.IsLastDressUpStepComplete();
}

/// <summary>True when this player's first hour has no style show or is complete.</summary>
sealed class DressUpSkipCondition : ATutorialCondition
{
    public override bool IsConditionMet() => HxTutorialManager.Instance.IsFTUEComplete()
        || HxTutorialManager.Instance is { HasABBucketBeenSet: true, DressUpTutorialEnabled: false };
}

/// <summary>True when this player's first hour has no time trial or is complete.</summary>
sealed class TimeTrialSkipCondition : ATutorialCondition
{
    public override bool IsConditionMet() => HxTutorialManager.Instance.IsFTUEComplete()
        || HxTutorialManager.Instance is { HasABBucketBeenSet: true, TimeTrialTutorialEnabled: false };
}

/// <summary>True when the first hour is complete.</summary>
sealed class FinishedFTUECondition : ATutorialCondition
{
    public override bool IsConditionMet() => HxTutorialManager.Instance.IsFTUEComplete();
}
