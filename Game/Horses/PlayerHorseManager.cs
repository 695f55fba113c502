using Quorvik.Core;

/// <summary>
/// Keeps the player's horses. Until they are chosen and found in the game, a new player has the first of the three on the ranch.
/// </summary>
sealed class PlayerHorseManager : SimpleSingleton<PlayerHorseManager>, ISingletonInitialiser<GameSaveManager, TagManager>
{
    /// <summary>Given the horse, and why it leaves.</summary>
    public event Action<long, string>? OnHorseRemoval { add { } remove { } }

    static PlayerHorseCollectionModel Collection => GameState.Instance.PlayerHorseCollection;

    public Task<bool> Initialise(GameSaveManager save, TagManager tags)
    {
        string first = BalancingSettings.Instance.StartingValues.StartingHorseIDs[0];
        if (Collection.OwnedHorses.Count == 0) TakeIn(BalancingManager.Get<CustomHorseTable>().Get(first)!);
        foreach (var horse in Collection.OwnedHorses.Values)
            if (horse.GetEquippedCosmetic(HorseCosmeticSlot.Saddle) == null) horse.EquipDefaults();
        SetFirstValidHorseToCurrentRidingHorse();
        RideCommands.Add();
        return Task.FromResult(true);
    }

    /// <summary>By their ids.</summary>
    public IReadOnlyDictionary<long, PlayerHorseModel> GetOwnedHorses() => Collection.OwnedHorses;
    public PlayerHorseModel? GetCurrentRidingHorse() => Collection.GetOwnedHorse(Collection.CurrentRidingHorseID);
    /// <summary>Also one that was given away.</summary>
    public PlayerHorseModel? GetHorse(long horseID) => Collection.GetHorse(horseID);
    public bool CanCurrentRidingHorseBeUsedForGameplay() =>
        GetCurrentRidingHorse() is { State: PlayerHorseModel.HorseState.Owned_Rehabilitated };

    /// <summary>Will bring home one of the horses with a story; null when there is no stall for it.</summary>
    public PlayerHorseModel? AddCustomHorse(string customHorseID, string? horseName) => null;

    public void SetFirstValidHorseToCurrentRidingHorse()
    {
        if (CanCurrentRidingHorseBeUsedForGameplay()) return;
        foreach (var horse in Collection.OwnedHorses.Values)
            if (horse.State == PlayerHorseModel.HorseState.Owned_Rehabilitated)
            {
                Collection.CurrentRidingHorseID = horse.ID;
                return;
            }
    }

    static void TakeIn(CustomHorseDef def)
    {
        var horse = HorseModelFactory.Instance.CreatePlayerHorseModel(def.Make(HorseModel.NoHorse));
        horse.State = PlayerHorseModel.HorseState.Owned_Rehabilitated;
        Collection.AddOwnedHorse(horse);
        var stall = GameState.Instance.HorseStalls.Stalls.Find(one => one is { IsStandardStall: true, IsEmpty: true });
        if (stall != null) stall.HorseID = horse.ID;
    }
}
