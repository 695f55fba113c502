using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Lets the player gather plants, and stores when they have grown back.</summary>
sealed class CooldownIngredientManager : SimpleSingleton<CooldownIngredientManager>, ISingletonInitialiser
{
    const string PickupReason = "CooldownIngredientPickup";

    readonly List<CooldownIngredientLocation> m_ingredientLocations = [];

    /// <summary>Raised when the player has gathered something. Arguments: the item and its number.</summary>
    public event Action<string, int>? OnIngredientCollected;
    /// <summary>Raised when the end of a cooldown was changed without gathering.</summary>
    public event Action? OnCooldownsDebugChanged;

    static WorldStateModel WorldState => GameState.Instance.WorldState;
    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise CooldownIngredientManager finished");
        return Task.FromResult(true);
    }

    public void RegisterIngredientLocation(CooldownIngredientLocation location)
    {
        if (m_ingredientLocations.Exists(other => other.CooldownID == location.CooldownID))
            Log.Error(LogID.GAMEPLAY_SYSTEMS, "CooldownIngredientLocation '{0}' has duplicate CooldownID: '{1}'. Each ID must be unique.",
                location.Owner.Name, location.CooldownID);
        m_ingredientLocations.Add(location);
    }

    public void DeregisterIngredientLocation(CooldownIngredientLocation location) => m_ingredientLocations.Remove(location);

    /// <summary>Returns null if there is no such plant.</summary>
    public CooldownIngredientLocation? GetIngredientLocation(string cooldownID) =>
        m_ingredientLocations.Find(one => one.CooldownID == cooldownID);

    /// <summary>In seconds since 1970; 0 if the plant was never gathered.</summary>
    public long GetCooldownEndTime(string cooldownID) => WorldState.GetIngredientCooldownExpireTime(cooldownID);

    public bool IsReady(string cooldownID) => GetCooldownEndTime(cooldownID) <= Now;

    /// <summary>Returns 0 for items that aren't gathered from plants.</summary>
    public long GetCooldownLengthSeconds(string itemID) =>
        BalancingManager.Get<CooldownIngredientDefTable>().TryGet(itemID, out var row) ? row.CooldownMinutes * 60 : 0;

    /// <summary>
    /// Gathers a plant and returns the number of items; 0 if it isn't ready. Tasks count them all, even if the player has no room for them.
    /// </summary>
    public int CollectItem(string itemID, string cooldownID)
    {
        if (!IsReady(cooldownID) || BalancingManager.Get<CooldownIngredientDefTable>().Get(itemID) is not { } row) return 0;
        int amount = SubscriptionsManager.Instance.IsSubscribed ? row.AmountCollectedSub : row.AmountCollected;
        if (BalancingManager.Get<ItemTable>().Get(itemID) is { } item && Inventory.Instance.IsFull(item)) Utils.TellFull();
        Inventory.Instance.IncrementItem(itemID, amount, PickupReason, HxQemTracking.GetItemQemString(itemID));
        WorldState.SetIngredientCooldownExpiryTime(cooldownID, Now + row.CooldownMinutes * 60);
        OnIngredientCollected?.Invoke(itemID, amount);
        return amount;
    }

    /// <summary>Returns when the next plant is ready, in seconds since 1970; -1 if all are.</summary>
    public long GetShortestIncompleteCooldownEndTime()
    {
        if (!HxTimeKeeper.Exists) return -1;
        long soonest = -1;
        foreach (long end in WorldState.IngredientCooldownExpiryTimes.Values)
            if (end >= Now && (soonest < 0 || end < soonest)) soonest = end;
        return soonest;
    }

    /// <summary>Returns the region in which the item can be gathered; null if there is none.</summary>
    public string? GetZoneItemIsCollectedFrom(string itemID)
    {
        if (m_ingredientLocations.Find(one => one.IngredientItemID == itemID) is not { } location) return null;
        if (!location.ZoneId.IsUnset) return ZoneManager.Instance.GetLocationID(location.ZoneId);
        Log.Error(LogID.GAMEPLAY_SYSTEMS, "CooldownIngredientLocation missing Zone: {0}", location.Owner.Name);
        return null;
    }

    /// <summary>Returns the item that can be gathered in a region; null if there is none.</summary>
    public string? GetCooldownItemInZone(string locationID) =>
        m_ingredientLocations.Find(one => ZoneManager.Instance.GetLocationID(one.ZoneId) == locationID)?.IngredientItemID;

    /// <summary>Only for debugging; nothing in the game calls it.</summary>
    public void SetCooldownEndTime(string cooldownID, long endTime)
    {
        WorldState.SetIngredientCooldownExpiryTime(cooldownID, endTime);
        OnCooldownsDebugChanged?.Invoke();
    }
}
