using Quorvik.Core.KVS;

/// <summary>The horses in recovery. Times are seconds by the reliable clock, lengths are seconds.</summary>
sealed class HorseRehabModel : ARecord
{
    [Saved] public RecordMap<long, HorseRehabStateModel> Horses { get; } = [];

    /// <summary>What is there already when the horse has begun before.</summary>
    public HorseRehabStateModel StartHorseRehab(long horseID, long rehabStartTime, int rehabLength, bool subscriberTimer)
    {
        if (GetRehabState(horseID) is { } running) return running;
        return Horses[horseID] = new()
        {
            HorseID = horseID,
            RehabStartTime = rehabStartTime,
            OriginalTimerLength = rehabLength,
            RehabLength = rehabLength,
            SubscriberTimer = subscriberTimer,
        };
    }

    public HorseRehabStateModel? GetRehabState(long horseID) => Horses.GetValueOrDefault(horseID);
    public void RemoveHorseRehabState(long horseID) => Horses.Remove(horseID);
    public int GetHorseCountInRehab() => Horses.Count;

    public sealed class HorseRehabStateModel : ARecord
    {
        [Saved] public long HorseID { get; init; }
        [Saved] public long RehabStartTime { get; init; }
        [Saved] public bool SubscriberTimer { get; set => Set(ref field, value); }
        /// <summary>Percentages are taken of this.</summary>
        [Saved] public int OriginalTimerLength { get; set => Set(ref field, value); }
        [Saved] public int RehabLength { get; set => Set(ref field, value); }
        [Saved("m_scTimerReduceCooldownUntil")] public long SCTimerReduceCooldownUntil { get; set => Set(ref field, value); }
        [Saved] public long ItemTimerReduceCooldownUntil { get; set => Set(ref field, value); }
        [Saved] public string ItemTimerReduceItemID { get; set => Set(ref field, value); } = "";
        [Saved] public long MiniGameTimerReduceCooldownUntil { get; set => Set(ref field, value); }
        [Saved] public int GroomActionCount { get; set => Set(ref field, value); }
        [Saved] public bool BadgeHasSeenCompleted { get; set => Set(ref field, value); }
        [Saved("m_rehabIVIsWatched")] public int RehabIVIsWatched { get; set => Set(ref field, value); }
    }
}
