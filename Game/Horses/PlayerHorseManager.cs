using Quorvik.Core;
using Quorvik.Core.Logging;
using static PlayerHorseModel;

/// <summary>Keeps the player's horses: those at home or in care, those that have found a new home, and the one that is ridden.</summary>
sealed partial class PlayerHorseManager : SimpleSingleton<PlayerHorseManager>, ISingletonInitialiser<GameSaveManager, TagManager>
{
    const string RehomedCause = "Rehomed";

    /// <summary>A horse is well again, and has moved into the stables.</summary>
    public event Action<PlayerHorseModel>? OnHorseTransferredOutOfRehab;
    public event Action<PlayerHorseModel>? OnHorseAdded;
    /// <summary>Given the horse, and why it leaves; it is still there.</summary>
    public event Action<long, string>? OnHorseRemoval;
    /// <summary>Given the horse, its level before and the new one.</summary>
    public event Action<PlayerHorseModel, int, int>? OnHorseLeveledUpEvent;

    public static PlayerHorseCollectionModel HorseCollection => GameState.Instance.PlayerHorseCollection;

    public Task<bool> Initialise(GameSaveManager save, TagManager tags)
    {
        EquipMissingDefaultCosmetics();
        RideCommands.Add();
        HorseCommands.Add();
        Log.Info(LogID.BOOT, "Initialise PlayerHorseManager finished");
        return Task.FromResult(true);
    }

    /// <summary>For whoever has lifted the bond with her.</summary>
    public void TellLeveledUp(PlayerHorseModel horse, int previousLevel, int newLevel) =>
        OnHorseLeveledUpEvent?.Invoke(horse, previousLevel, newLevel);

    /// <summary>By their ids, in the order in which they came.</summary>
    public IReadOnlyDictionary<long, PlayerHorseModel> GetOwnedHorses() => HorseCollection.OwnedHorses;
    public IReadOnlyDictionary<long, PlayerHorseModel> GetRehomedHorses() => HorseCollection.RehomedHorses;

    /// <summary>Also one that was given away. Null, with a line in the log, when there is none.</summary>
    public PlayerHorseModel? GetHorse(long horseID)
    {
        if (HorseCollection.GetHorse(horseID) is { } horse) return horse;
        Log.Error(LogID.HORSE_MANAGER, "Couldn't find horse with ID: {0}", horseID);
        return null;
    }

    /// <summary>Null, with a line in the log, when there is none.</summary>
    public PlayerHorseModel? GetOwnedHorse(long horseID)
    {
        if (HorseCollection.GetOwnedHorse(horseID) is { } horse) return horse;
        Log.Error(LogID.HORSE_MANAGER, "Couldn't find owned horse with ID: {0}", horseID);
        return null;
    }

    /// <summary>Null for a player who has none yet.</summary>
    public PlayerHorseModel? GetCurrentRidingHorse() =>
        HorseCollection.OwnedHorses.Count == 0 ? null : GetHorse(HorseCollection.CurrentRidingHorseID);
    public void SetCurrentRidingHorse(long horseID) => HorseCollection.CurrentRidingHorseID = horseID;

    /// <summary>She is well, at home and in a stall that the player may use.</summary>
    public bool CanHorseBeUsedForGameplay(PlayerHorseModel? horse) =>
        horse is { State: HorseState.Owned_Rehabilitated }
        && HorseStallManager.Instance.GetStallHorseIsIn(horse.ID) is { IsStandardStall: true } stall
        && !StableHandManager.Instance.IsHorseInStableHand(horse.ID)
        && (!stall.IsSubscriberStall || SubscriptionsManager.Instance.IsSubscribed);

    public bool CanHorseBeUsedForGameplay(long horseID) => horseID >= 0 && CanHorseBeUsedForGameplay(GetHorse(horseID));
    public bool CanCurrentRidingHorseBeUsedForGameplay() => CanHorseBeUsedForGameplay(GetCurrentRidingHorse());

    /// <summary>The player keeps at least one to ride.</summary>
    public bool CanSendHorseToStableHand(PlayerHorseModel horse)
    {
        var stall = HorseStallManager.Instance.GetStallHorseIsIn(horse.ID);
        // Guests of the story aren't among those that are counted.
        int itself = stall is { IsStoryStall: true } ? 0 : 1;
        return stall is { IsSubscriberStall: true } || HorseStallManager.Instance.GetRideableStandardStallsCount() > itself;
    }

    /// <summary>The last one at home stays.</summary>
    public bool CanRehomeHorse(PlayerHorseModel? horse) =>
        horse != null && HorseStallManager.Instance.GetStallHorseIsIn(horse.ID) is { } stall
        && (stall.IsRehabStall || stall.IsSubscriberStall || HorseStallManager.Instance.GetHorsesAtHomeCount() > 1);

    /// <summary>A horse of the player's with the looks and the nature of another record.</summary>
    /// <param name="isTransient">Its number is no reason to save.</param>
    public PlayerHorseModel CreateNewHorse(HorseModel horse, bool copyID, bool isTransient) =>
        HorseModelFactory.Instance.CreatePlayerHorseModel(horse, copyID, isTransient);

    public void AddOwnedHorse(PlayerHorseModel horse, bool generateTraitLevelUpTasks, bool sendTraitAnalyticsEvents)
    {
        if (generateTraitLevelUpTasks) HorseTraitLevelUpTasksManager.Instance.GenerateLevelUpTasksForHorse(horse, sendTraitAnalyticsEvents);
        BondingManager.ChooseNewLevelUpCost(horse);
        HorseCollection.AddOwnedHorse(horse);
        OnHorseAdded?.Invoke(horse);
        GameSaveManager.Instance.Save();
    }

    public void RemoveOwnedHorse(long horseID)
    {
        if (HorseCollection.RemoveOwnedHorse(horseID)) GameSaveManager.Instance.Save();
        else Log.Error(LogID.HORSE_MANAGER, "Failed to remove owned horse with ID: {0}", horseID);
    }

    public void AddRehomedHorse(PlayerHorseModel horse)
    {
        HorseCollection.AddRehomedHorse(horse);
        GameSaveManager.Instance.Save();
    }

    /// <summary>Gives her a new home, and the player another horse to ride if it was this one.</summary>
    public void RehomeHorse(PlayerHorseModel horse)
    {
        if (!CanRehomeHorse(horse))
        {
            Log.Error(LogID.HORSE_MANAGER, "Attempting to rehome horse that can't be rehomed");
            return;
        }
        OnHorseRemoval?.Invoke(horse.ID, RehomedCause);
        RehabManager.Instance.RemoveHorseFromRehabForRehome(horse.ID);
        // Otherwise she would keep a place there.
        if (StableHandManager.Instance.IsHorseInStableHand(horse.ID))
            StableHandManager.Instance.RemoveFromStableHand(horse.ID, fullSkip: false);
        HorseStallManager.Instance.RemoveHorseFromCurrentStall(horse.ID);
        RemoveOwnedHorse(horse.ID);
        horse.State = HorseState.Rehomed;
        horse.RehomedDateTime = HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
        AddRehomedHorse(horse);
        if (HorseCollection.CurrentRidingHorseID == horse.ID) SetFirstValidHorseToCurrentRidingHorse();
    }

    /// <summary>For races that are ridden on a certain horse.</summary>
    public void SetCustomHorseIDAsCurrentRidingHorse(string? customHorseID)
    {
        if (string.IsNullOrEmpty(customHorseID)) return;
        foreach (var horse in HorseCollection.OwnedHorses.Values)
            if (horse.CustomHorseID == customHorseID)
            {
                SetCurrentRidingHorse(horse.ID);
                return;
            }
        Log.Error(LogID.HORSE_MANAGER, "Attempting to set current riding horse to custom horse ID player doesn't own: {0}", customHorseID);
    }

    /// <summary>The first at home in a plain stall.</summary>
    public void SetFirstValidHorseToCurrentRidingHorse()
    {
        foreach (long horseID in HorseCollection.OwnedHorses.Keys)
            if (HorseStallManager.Instance.GetStallHorseIsIn(horseID) is { StallType: HorseStallsModel.HorseStallType.Standard }
                && !StableHandManager.Instance.IsHorseInStableHand(horseID))
            {
                SetCurrentRidingHorse(horseID);
                return;
            }
        Log.Error(LogID.HORSE_MANAGER, "Failed to find horse in a standard stall");
    }
}
