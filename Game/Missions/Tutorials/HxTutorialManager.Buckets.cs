using Quorvik.Core.Logging;

/// <summary>An experiment: some players start with the style show, others with the time trial, and some get only one of them.</summary>
partial class HxTutorialManager
{
    const ABBucketSetup DEFAULT_FTUE_FLOW = ABBucketSetup.DressUpThenTimeTrial;

    public bool HasABBucketBeenSet => Tutorials.HasABBucketBeenSet;
    public int GetBucketNumber() => Tutorials.BucketNumber;
    public bool DressUpTutorialEnabled => Tutorials.DressUpTutorialEnabled;
    public bool TimeTrialTutorialEnabled => Tutorials.TimeTrialTutorialEnabled;
    public bool DressUpTutorialFirst => Tutorials.DressUpTutorialFirst;
    public bool IsLastStepBeforeABSplitComplete() => IsTutorialCompleted(LastTutorialStepBeforeABTest);
    public bool IsLastDressUpStepComplete() => IsTutorialCompleted(LastDressUpTutorialStep);
    public bool IsLastTimeTrialStepComplete() => IsTutorialCompleted(LastTimeTrialTutorialStep);

    /// <summary>Set once for each saved game.</summary>
    public void InitABTestFTUEFlow()
    {
        if (HasABBucketBeenSet) return;
        string? value = ABTestingManager.Instance.TestVersions.GetValueOrDefault(ABTestingManager.FTUE_FLOW);
        if (value == null)
        {
            Log.Error(LogID.FTUE, "No FTUE flow provided by ABTestingManager with key: {0}", ABTestingManager.FTUE_FLOW);
            value = DEFAULT_FTUE_FLOW.ToString();
        }
        // Compares with the names, because Enum.TryParse would also accept a number.
        if (!Enum.GetNames<ABBucketSetup>().Contains(value))
        {
            Log.Error(LogID.FTUE, "AB test value for ftue flow does not match ABBucketSetup enum: {0}", value);
            value = DEFAULT_FTUE_FLOW.ToString();
        }
        SetFTUEABBucket(Enum.Parse<ABBucketSetup>(value), allowDebugChange: false);
    }

    public void SetFTUEABBucket(ABBucketSetup bucket, bool allowDebugChange)
    {
        if (!allowDebugChange && HasABBucketBeenSet)
        {
            Log.Error(LogID.FTUE, "Attempting to set FTUE A/B flow after it has already been set");
            return;
        }
        if (IsLastStepBeforeABSplitComplete())
        {
            Log.Info(LogID.FTUE, "Ignoring request to set FTUE A/B as already too far through the FTUE to change.");
            return;
        }
        Tutorials.SetABValues((int)bucket, dressUpEnabled: bucket != ABBucketSetup.TimeTrialOnly,
            timeTrialEnabled: bucket != ABBucketSetup.DressUpOnly,
            dressUpFirst: bucket is ABBucketSetup.DressUpThenTimeTrial or ABBucketSetup.DressUpOnly);
        Log.Info(LogID.FTUE, "FTUE AB Bucket set to: {0}", bucket);
    }
}
