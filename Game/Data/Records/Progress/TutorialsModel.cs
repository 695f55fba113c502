using Quorvik.Core.KVS;

/// <summary>The tutorials that the player has completed, and the order in which they are shown.</summary>
sealed class TutorialsModel : ARecord
{
    [Saved("m_abBucketSet")] public bool HasABBucketBeenSet { get; private set => Set(ref field, value); }
    [Saved] public int BucketNumber { get; private set => Set(ref field, value); }
    [Saved] public bool DressUpTutorialEnabled { get; private set => Set(ref field, value); } = true;
    [Saved] public bool TimeTrialTutorialEnabled { get; private set => Set(ref field, value); } = true;
    [Saved] public bool DressUpTutorialFirst { get; private set => Set(ref field, value); } = true;
    [Saved] public RecordMap<string, bool> TutorialComplete { get; } = [];

    public bool IsTutorialCompleted(string tutorialId) => TutorialComplete.GetValueOrDefault(tutorialId);
    public void SaveTutorialState(string tutorialId, bool isComplete) => TutorialComplete[tutorialId] = isComplete;

    public void SetABValues(int bucketNumber, bool dressUpEnabled, bool timeTrialEnabled, bool dressUpFirst)
    {
        (HasABBucketBeenSet, BucketNumber) = (true, bucketNumber);
        (DressUpTutorialEnabled, TimeTrialTutorialEnabled, DressUpTutorialFirst) = (dressUpEnabled, timeTrialEnabled, dressUpFirst);
    }
}

/// <summary>The places that are unlocked for riding and for fast travel.</summary>
sealed class UnlocksModel : ARecord
{
    [Saved] public RecordSet<string> UnlockedLocations { get; } = [];
    [Saved] public RecordSet<string> UnlockedFastTravels { get; } = [];

    public bool IsLocationUnlocked(string locationID) => UnlockedLocations.Contains(locationID);
    public void UnlockLocation(string locationID) => UnlockedLocations.Add(locationID);
    public bool IsFastTravelUnlocked(string pointID) => UnlockedFastTravels.Contains(pointID);
    public void UnlockFastTravel(string pointID) => UnlockedFastTravels.Add(pointID);
}
