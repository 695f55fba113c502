using Quorvik.Core.KVS;

/// <summary>The player's horses, including rehomed ones.</summary>
sealed class PlayerHorseCollectionModel : ARecord
{
    long m_nextHorseID = 1;

    [Saved] public long NextHorseID { get => m_nextHorseID; private set => Set(ref m_nextHorseID, value); }
    [Saved] public RecordMap<long, PlayerHorseModel> OwnedHorses { get; } = [];
    [Saved] public RecordMap<long, PlayerHorseModel> RehomedHorses { get; } = [];
    [Saved] public long CurrentRidingHorseID { get; set => Set(ref field, value); } = HorseModel.NoHorse;

    /// <summary>Returns an ID that was never used. Transient horses are only displayed, so their IDs don't need to be saved.</summary>
    public long GetNextHorseID(bool isTransient = false) => isTransient ? m_nextHorseID++ : NextHorseID++;

    /// <summary>
    /// Called when the horses in a saved game were lost. New horses get higher IDs, because other records may still refer to the old ones.
    /// </summary>
    public void SkipHorseIDs(long next) => NextHorseID = Math.Max(next, NextHorseID);

    public PlayerHorseModel? GetOwnedHorse(long horseID) => OwnedHorses.GetValueOrDefault(horseID);
    public PlayerHorseModel? GetRehomedHorse(long horseID) => RehomedHorses.GetValueOrDefault(horseID);
    public PlayerHorseModel? GetHorse(long horseID) => GetOwnedHorse(horseID) ?? GetRehomedHorse(horseID);

    public void AddOwnedHorse(PlayerHorseModel horse) => OwnedHorses.Add(horse.ID, horse);
    public bool RemoveOwnedHorse(long horseID) => OwnedHorses.Remove(horseID);
    public void AddRehomedHorse(PlayerHorseModel horse) => RehomedHorses.Add(horse.ID, horse);
}
