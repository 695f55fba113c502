using Quorvik.Core.KVS;

/// <summary>The player's horses, and those that have found a new home.</summary>
sealed class PlayerHorseCollectionModel : ARecord
{
    [Saved] public long NextHorseID { get; private set => Set(ref field, value); } = 1;
    [Saved] public RecordMap<long, PlayerHorseModel> OwnedHorses { get; } = [];
    [Saved] public RecordMap<long, PlayerHorseModel> RehomedHorses { get; } = [];
    [Saved] public long CurrentRidingHorseID { get; set => Set(ref field, value); } = HorseModel.NoHorse;

    /// <summary>A number that no horse has had before.</summary>
    public long GetNextHorseID() => NextHorseID++;

    public PlayerHorseModel? GetOwnedHorse(long horseID) => OwnedHorses.GetValueOrDefault(horseID);
    public PlayerHorseModel? GetRehomedHorse(long horseID) => RehomedHorses.GetValueOrDefault(horseID);
    public PlayerHorseModel? GetHorse(long horseID) => GetOwnedHorse(horseID) ?? GetRehomedHorse(horseID);

    public void AddOwnedHorse(PlayerHorseModel horse) => OwnedHorses.Add(horse.ID, horse);
    public bool RemoveOwnedHorse(long horseID) => OwnedHorses.Remove(horseID);
    public void AddRehomedHorse(PlayerHorseModel horse) => RehomedHorses.Add(horse.ID, horse);
}
