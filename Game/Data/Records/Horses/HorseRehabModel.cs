using Quorvik.Core.KVS;

/// <summary>The horses in rehab. Times are in seconds of the game's reliable clock, lengths in seconds.</summary>
sealed class HorseRehabModel : ARecord
{
    [Saved] public RecordMap<long, HorseRehabStateModel> Horses { get; } = [];

    /// <summary>Returns the existing state if the horse is in rehab already.</summary>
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
        /// <summary>The basis for percentages.</summary>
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
