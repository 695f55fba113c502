using Quorvik.Core.KVS;

/// <summary>The daily missions.</summary>
sealed class DailyMissionsModel : ARecord
{
    [Saved("m_dailyMissionsProgress")] public DailyMissionsProgress Progress { get; } = new();
    [Saved("Progress", IsView = true)] DailyMissionsProgress SameProgress => Progress;

    /// <summary>Starts the missions for another day.</summary>
    public void SetupObjectiveSet(string objectiveSetID, long date)
    {
        (Progress.ObjectiveSetId, Progress.CurrentObjectiveSetDate) = (objectiveSetID, date);
        (Progress.IsDailyMissionsCompleted, Progress.ClaimedBonusReward) = (false, false);
        Progress.ClaimedObjectives.Clear();
        Progress.RecentlyUsedSets.Add(objectiveSetID);
    }

    public void ObjectiveRewardClaimed(string objectiveID) => Progress.ClaimedObjectives.Add(objectiveID);
    public void ClearRecentlyUsedSets() => Progress.RecentlyUsedSets.Clear();

    public sealed class DailyMissionsProgress : ARecord
    {
        /// <summary>Null before the first day.</summary>
        [Saved("ObjectiveSetId")] public string? ObjectiveSetId { get; set => Set(ref field, value); }
        /// <summary>When it was set up, in seconds since 1970.</summary>
        [Saved] public long CurrentObjectiveSetDate { get; set => Set(ref field, value); }
        [Saved] public bool IsDailyMissionsCompleted { get; set => Set(ref field, value); }
        [Saved] public bool ClaimedBonusReward { get; set => Set(ref field, value); }
        [Saved] public RecordList<string> ClaimedObjectives { get; } = [];
        [Saved] public RecordList<string> RecentlyUsedSets { get; } = [];
    }
}
