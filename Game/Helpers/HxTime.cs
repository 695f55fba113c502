using Quorvik.Core.Time;

namespace Hx.Time;

/// <summary>A countdown based on the game's reliable clock, so that changing the machine's clock has no effect on it.</summary>
readonly record struct HxTime(long FinishTimestamp) : ITimeModel, IComparable<ITimeModel>
{
    public long RemainingSeconds => GetRemainingSeconds();
    public bool IsComplete => RemainingSeconds < 1;

    public int GetRemainingSeconds() => TimeUtils.TimerSecondsRemaining(FinishTimestamp, clamp: true);
    public int CompareTo(ITimeModel? other) => FinishTimestamp.CompareTo(other?.FinishTimestamp ?? 0);
}
