using Quorvik.Core.Logging;
using static PickupItem;

/// <summary>All that can be picked up on the way, as templates.</summary>
static class Pickups
{
    public static Prefab SpeedBoost => Prefab.Of(Build, nameof(PickupItemType.SpeedBoost));
    public static Prefab FreezeTimer => Prefab.Of(Build, nameof(PickupItemType.FreezeTimer));

    /// <summary>Null for what does not lie about.</summary>
    public static Prefab? Find(string itemID)
    {
        if (BalancingManager.Get<ItemTable>().Get(itemID) != null) return Prefab.Of(Build, itemID);
        Log.Error(LogID.GAMEPLAY_SYSTEMS, "No pickup prefab found for item_id: {0}. Add it to Pickups.", itemID);
        return null;
    }

    [Prefab("Pickup")]
    static SceneObject Build(string what)
    {
        var kind = Enum.TryParse<PickupItemType>(what, out var found) ? found : PickupItemType.InventoryItem;
        return new(what)
        {
            new PickupItem { PickupType = kind, ItemID = kind == PickupItemType.InventoryItem ? what : "" },
            Glint.Build(new(0, 1, 0), new(0.5f)),
        };
    }
}
