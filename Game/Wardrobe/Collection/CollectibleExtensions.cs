/// <summary>Extension methods for entries of the collection book.</summary>
static class CollectibleExtensions
{
    /// <summary>True if all types in the value are contained in the mask.</summary>
    public static bool LiesWithin(this CollectibleType type, CollectibleType mask) => (type & ~mask) == 0;

    /// <summary>True if the player can't get this entry yet.</summary>
    public static bool IsLocked(this ICollectible collectible)
    {
        if (collectible is ICosmeticDef cosmetic) return !cosmetic.IsCosmeticUnlocked(ignoreSubsOnly: false);
        if (collectible is IClosetLevelLockedCollectible { MinClosetLevel: var level } && collectible.UnlockMode == UnlockSource.Level
            && ClosetXPManager.Instance.GetClosetLevel() < level) return true;
        return collectible is IGachaModifierLockedCollectible { ModifierID: var id }
            && BalancingManager.Get<GachaModifierTable>().TryGet(id, out var charm) && (!AreCharmsUnlocked || !charm.IsUnlocked());
    }

    public static bool AreCharmsUnlocked =>
        PlayerXPManager.Instance.GetPlayerLevel() >= BalancingSettings.Instance.Scouting.CharmsUnlockLevel;

    /// <summary>Charms from levels are available from that level on, others as soon as the player owns one.</summary>
    public static bool IsUnlocked(this GachaModifier charm) => charm.UnlockSource == UnlockSource.Level
        ? ClosetXPManager.Instance.GetClosetLevel() >= charm.MinClosetLevel
        : Inventory.Instance.HasItemCount(charm.ItemID, 1);

    /// <param name="ignoreSubsOnly">Counts pieces as available to everybody that only members can buy.</param>
    public static bool IsCosmeticUnlocked(this ICosmeticDef cosmetic, bool ignoreSubsOnly)
    {
        if (cosmetic.UnlockSource == UnlockSource.Bonding) return false;
        bool hasLevel = PlayerXPManager.Instance.GetPlayerLevel() >= cosmetic.PlayerUnlockLevel;
        if (cosmetic.ItemID.Length == 0 || BalancingManager.Get<ItemTable>().Get(cosmetic.ItemID) == null) return hasLevel;
        if (Inventory.Instance.HasItemCount(cosmetic.ItemID, 1)) return true;
        if (cosmetic.UnlockSource != UnlockSource.Level) return false;
        return (ignoreSubsOnly || !cosmetic.SubsOnly || SubscriptionsManager.Instance.IsSubscribed) && hasLevel;
    }

    public static List<ICollectible> GetCollectiblesInSet(this ICollectible collectible, CollectionCategoriesDatabase.Category category) =>
        collectible.GetCollectiblesInSet(category.CategoryCollectibleTypes);

    /// <summary>Returns the visible entries of the same set.</summary>
    public static List<ICollectible> GetCollectiblesInSet(this ICollectible collectible, CollectibleType typeMask) =>
        [.. CollectionManager.Instance.Registry.GetBySetId(collectible.SetId, typeMask).Where(CollectionManager.Instance.IsShown)];

    public static string GetLocalisedName(this ICollectible collectible) =>
        collectible is ICosmeticDef cosmetic ? cosmetic.GetLocalisedDisplayName() : Words.Of(collectible.DisplayNameKey);
}
