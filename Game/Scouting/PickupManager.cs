/// <summary>Will let things lie on the way, to be picked up by riding over them.</summary>
static class PickupManager
{
    /// <summary>Given the thing, how many it was, and how many came into the bag.</summary>
    public static event Action<PickupItem, int, int>? OnPickupCollected;

    public static void TellCollected(PickupItem pickup, int amount, int inventoryIncrease) =>
        OnPickupCollected?.Invoke(pickup, amount, inventoryIncrease);

    [AtStart]
    static void Reset() => OnPickupCollected = null;
}

/// <summary>Will lie on the way.</summary>
abstract class PickupItem : Component
{
    public enum PickupItemType { InventoryItem, SpeedBoost, FreezeTimer }

    public abstract PickupItemType PickupType { get; }
    public abstract string ItemID { get; }
}
