using Quorvik.Core.KVS;

/// <summary>Counters for everything that the player has done.</summary>
sealed class StatsModel : ARecord
{
    [Saved] public RecordMap<string, float> Stats { get; } = [];
    [Saved] public RecordMap<string, RecordSet<string>> CountedIds { get; } = [];

    [Saved("AllStatKeys", IsView = true)] public RecordList<string> AllStatKeys => [.. Stats.Keys];

    public float GetStat(string key) => Stats.GetValueOrDefault(key);
    public void SetStat(string key, float value) => Stats[key] = value;

    /// <summary>For statistics that count each ID only once. Returns false when the ID was counted before.</summary>
    public bool TryMarkCounted(string statKey, string uniqueId)
    {
        if (!CountedIds.TryGetValue(statKey, out var counted)) CountedIds[statKey] = counted = [];
        return counted.Add(uniqueId);
    }
}
