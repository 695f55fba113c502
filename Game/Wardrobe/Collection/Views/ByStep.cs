using static CollectionRewardTrackEntry;

/// <summary>What differs between a step that is still to come, one that waits to be claimed, and one that has been.</summary>
readonly record struct ByStep<T>(T NotReached, T ReadyToCollect, T Collected)
{
    public T Of(EntryState step) => step.HasCollected ? Collected : step.EntryReached ? ReadyToCollect : NotReached;
}
