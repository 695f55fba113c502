using Quorvik.Core.KVS;

/// <summary>The horses with the stable hand, since when they are there, and the bond XP they gain.</summary>
sealed class HorseStableHandModel : ARecord
{
    [Saved] public RecordMap<long, HorseStableHandStateModel> Horses { get; } = [];

    /// <summary>Returns the existing state if the horse is with the stable hand already.</summary>
    public HorseStableHandStateModel StartHorseStableHand(long horseID, long startTime, int xpPerMinute) =>
        GetStableHandState(horseID)
        ?? (Horses[horseID] = new() { HorseID = horseID, StableHandStartTime = startTime, XPPerMinute = xpPerMinute });

    public HorseStableHandStateModel? GetStableHandState(long horseID) => Horses.GetValueOrDefault(horseID);
    public void RemoveHorseStableHandState(long horseID) => Horses.Remove(horseID);
    public int GetHorseCountInStables() => Horses.Count;
    public List<long> GetAllStableHandHorseIDs() => [.. Horses.Keys];

    public sealed class HorseStableHandStateModel : ARecord
    {
        [Saved] public long HorseID { get; init; }
        [Saved] public long StableHandStartTime { get; init; }
        [Saved("m_xpPerMinute")] public int XPPerMinute { get; init; }
    }
}

/// <summary>The labels and borders that the player has seen on any horse.</summary>
sealed class GlobalHorseBondModel : ARecord
{
    [Saved] public RecordSet<int> SeenLabels { get; } = [];
    [Saved] public RecordSet<string> SeenBorders { get; } = [];

    public bool IsPreviouslySeenLabel(int labelID) => SeenLabels.Contains(labelID);
    public void AddSeenLabel(int labelID) => SeenLabels.Add(labelID);
    public bool IsPreviouslySeenBorders(string borderID) => SeenBorders.Contains(borderID);
    public void AddSeenBorder(string borderID) => SeenBorders.Add(borderID);
}
