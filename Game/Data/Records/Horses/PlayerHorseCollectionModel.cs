using Quorvik.Core.KVS;

/// <summary>The player's horses, and those that have found a new home.</summary>
sealed class PlayerHorseCollectionModel : ARecord
{
    long m_nextHorseID = 1;

    [Saved] public long NextHorseID { get => m_nextHorseID; private set => Set(ref m_nextHorseID, value); }
    [Saved] public RecordMap<long, PlayerHorseModel> OwnedHorses { get; } = [];
    [Saved] public RecordMap<long, PlayerHorseModel> RehomedHorses { get; } = [];
    [Saved] public long CurrentRidingHorseID { get; set => Set(ref field, value); } = HorseModel.NoHorse;

    /// <summary>A number that no horse has had before. One for a horse that is only shown is no reason to save.</summary>
    public long GetNextHorseID(bool isTransient = false) => isTransient ? m_nextHorseID++ : NextHorseID++;

    /// <summary>After the horses are lost, new ones get other numbers: the rest of the save may still refer to the old ones.</summary>
    public void SkipHorseIDs(long next) => NextHorseID = Math.Max(next, NextHorseID);

    public PlayerHorseModel? GetOwnedHorse(long horseID) => OwnedHorses.GetValueOrDefault(horseID);
    public PlayerHorseModel? GetRehomedHorse(long horseID) => RehomedHorses.GetValueOrDefault(horseID);
    public PlayerHorseModel? GetHorse(long horseID) => GetOwnedHorse(horseID) ?? GetRehomedHorse(horseID);

    public void AddOwnedHorse(PlayerHorseModel horse) => OwnedHorses.Add(horse.ID, horse);
    public bool RemoveOwnedHorse(long horseID) => OwnedHorses.Remove(horseID);
    public void AddRehomedHorse(PlayerHorseModel horse) => RehomedHorses.Add(horse.ID, horse);
}
