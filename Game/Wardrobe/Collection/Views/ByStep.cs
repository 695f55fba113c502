using static CollectionRewardTrackEntry;

/// <summary>A value for each state of a reward step: not reached, ready to claim, and claimed.</summary>
readonly record struct ByStep<T>(T NotReached, T ReadyToCollect, T Collected)
{
    public T Of(EntryState step) => step.HasCollected ? Collected : step.EntryReached ? ReadyToCollect : NotReached;
}
