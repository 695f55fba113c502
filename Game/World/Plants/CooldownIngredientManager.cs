using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Lets the player pick plants, and lets them grow again while he is elsewhere.</summary>
sealed class CooldownIngredientManager : SimpleSingleton<CooldownIngredientManager>, ISingletonInitialiser
{
    const string PickupReason = "CooldownIngredientPickup";

    readonly List<CooldownIngredientLocation> m_ingredientLocations = [];

    /// <summary>Given the item and how many of it.</summary>
    public event Action<string, int>? OnIngredientCollected;
    /// <summary>Plants have ripened or withered by other means than picking.</summary>
    public event Action? OnCooldownsDebugChanged;

    static WorldStateModel WorldState => GameState.Instance.WorldState;
    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public IReadOnlyList<CooldownIngredientLocation> IngredientLocations => m_ingredientLocations;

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

    /// <summary>Null when no level has it.</summary>
    public CooldownIngredientLocation? GetIngredientLocation(string cooldownID) =>
        m_ingredientLocations.Find(one => one.CooldownID == cooldownID);

    /// <summary>In seconds since 1970; 0 where nothing was ever picked.</summary>
    public long GetCooldownEndTime(string cooldownID) => WorldState.GetIngredientCooldownExpireTime(cooldownID);

    public bool IsReady(string cooldownID) => GetCooldownEndTime(cooldownID) <= Now;

    /// <summary>0 for what does not grow.</summary>
    public long GetCooldownLengthSeconds(string itemID) =>
        BalancingManager.Get<CooldownIngredientDefTable>().TryGet(itemID, out var row) ? row.CooldownMinutes * 60 : 0;

    /// <summary>How many the player got: none while it still grows. With a full bag the plant stays ripe.</summary>
    public int CollectItem(string itemID, string cooldownID)
    {
        if (!IsReady(cooldownID) || BalancingManager.Get<CooldownIngredientDefTable>().Get(itemID) is not { } row) return 0;
        if (BalancingManager.Get<ItemTable>().Get(itemID) is not { } item || !Utils.HasRoomFor(item)) return 0;
        int amount = Math.Min(SubscriptionsManager.Instance.IsSubscribed ? row.AmountCollectedSub : row.AmountCollected,
            item.ItemLimit - Inventory.Instance.GetItemCount(itemID));
        Inventory.Instance.IncrementItem(itemID, amount, PickupReason, HxQemTracking.GetItemQemString(itemID));
        WorldState.SetIngredientCooldownExpiryTime(cooldownID, Now + row.CooldownMinutes * 60);
        OnIngredientCollected?.Invoke(itemID, amount);
        return amount;
    }

    /// <summary>When the next plant is ripe, in seconds since 1970; -1 when all are.</summary>
    public long GetShortestIncompleteCooldownEndTime()
    {
        if (!HxTimeKeeper.Exists) return -1;
        long soonest = -1;
        foreach (long end in WorldState.IngredientCooldownExpiryTimes.Values)
            if (end >= Now && (soonest < 0 || end < soonest)) soonest = end;
        return soonest;
    }

    /// <summary>The location where it grows; null when it does nowhere.</summary>
    public string? GetZoneItemIsCollectedFrom(string itemID)
    {
        if (m_ingredientLocations.Find(one => one.IngredientItemID == itemID) is not { } location) return null;
        if (!location.ZoneId.IsUnset) return ZoneManager.Instance.GetLocationID(location.ZoneId);
        Log.Error(LogID.GAMEPLAY_SYSTEMS, "CooldownIngredientLocation missing Zone: {0}", location.Owner.Name);
        return null;
    }

    /// <summary>What grows in a location; null when nothing does.</summary>
    public string? GetCooldownItemInZone(string locationID) =>
        m_ingredientLocations.Find(one => ZoneManager.Instance.GetLocationID(one.ZoneId) == locationID)?.IngredientItemID;

    /// <summary>For tools that change when plants are ripe.</summary>
    public void SetCooldownEndTime(string cooldownID, long endTime)
    {
        WorldState.SetIngredientCooldownExpiryTime(cooldownID, endTime);
        OnCooldownsDebugChanged?.Invoke();
    }
}
