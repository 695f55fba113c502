using Quorvik.Tutorial;

/// <summary>The competition comes first, or the trial has been ridden.</summary>
sealed class ABDressUpStepReadyCondition : ATutorialCondition
{
    public override bool IsConditionMet() =>
        HxTutorialManager.Instance.DressUpTutorialFirst || HxTutorialManager.Instance.IsLastTimeTrialStepComplete();
}

/// <summary>The trial comes first, or the competition is over.</summary>
sealed class ABTimeTrialStepReadyCondition : ATutorialCondition
{
    public override bool IsConditionMet() =>
        !HxTutorialManager.Instance.DressUpTutorialFirst || HxTutorialManager.Instance.IsLastDressUpStepComplete();
}

/// <summary>This player's first hour has no competition, or is over.</summary>
sealed class DressUpSkipCondition : ATutorialCondition
{
    public override bool IsConditionMet() => HxTutorialManager.Instance.IsFTUEComplete()
        || HxTutorialManager.Instance is { HasABBucketBeenSet: true, DressUpTutorialEnabled: false };
}

/// <summary>This player's first hour has no trial, or is over.</summary>
sealed class TimeTrialSkipCondition : ATutorialCondition
{
    public override bool IsConditionMet() => HxTutorialManager.Instance.IsFTUEComplete()
        || HxTutorialManager.Instance is { HasABBucketBeenSet: true, TimeTrialTutorialEnabled: false };
}

/// <summary>The first hour is over.</summary>
sealed class FinishedFTUECondition : ATutorialCondition
{
    public override bool IsConditionMet() => HxTutorialManager.Instance.IsFTUEComplete();
}
