using Quorvik.Core.Time;

/// <summary>A countdown that setting the machine's clock can't hurry.</summary>
readonly record struct HxTime(long FinishTimestamp) : ITimeModel, IComparable<ITimeModel>
{
    public long RemainingSeconds => GetRemainingSeconds();
    public bool IsComplete => RemainingSeconds < 1;

    public int GetRemainingSeconds() => TimeUtils.TimerSecondsRemaining(FinishTimestamp, clamp: true);
    public int CompareTo(ITimeModel? other) => FinishTimestamp.CompareTo(other?.FinishTimestamp ?? 0);
}
