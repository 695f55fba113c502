using Quorvik.Core.Logging;

/// <summary>Display names for clothes and tack.</summary>
static class CosmeticExtensions
{
    const string NameFormat = "cosmetics.name_format";

    public static string GetLocalisedDisplayName(this ICosmeticDef cosmetic) => cosmetic switch
    {
        HorseCosmeticDef tack => GetHorseCosmeticDisplayName(tack),
        AvatarCosmeticDef clothes => GetAvatarCosmeticDisplayName(clothes),
        _ => throw new ArgumentException($"{cosmetic?.GetType().Name} has no display name."),
    };

    /// <summary>Says how a piece can be unlocked that the player can't buy.</summary>
    public static string GetLockReason(this ICosmeticDef cosmetic) => cosmetic.UnlockSource switch
    {
        // At the required level, only the membership is missing.
        UnlockSource.Level when PlayerXPManager.Instance.GetPlayerLevel() >= cosmetic.PlayerUnlockLevel =>
            Words.Of("collection.source.members"),
        UnlockSource.Level => Words.Of("wardrobe.why.level", cosmetic.PlayerUnlockLevel),
        UnlockSource.Bonding => Words.Of("collection.source.Bonding", cosmetic.BondLevel),
        _ => Words.Of($"collection.source.{cosmetic.UnlockSource}"),
    };

    /// <summary>Tack is named after its slot. See HorseCosmeticDesignUI for what tells two saddles apart.</summary>
    public static string GetHorseCosmeticDisplayName(HorseCosmeticDef cosmetic)
    {
        if (BalancingManager.Get<HorseCosmeticSlotDefTable>().GetSlot(cosmetic.Slot) is { } slot) return Words.Of(slot.UINameKey);
        Log.Error(LogID.COSMETICS, "No slot definition found for horse slot {0} on cosmetic {1}", cosmetic.Slot, cosmetic.CosmeticID);
        return "";
    }

    /// <summary>
    /// Pieces of a set are named by their kind alone. Others have a word of their own before it, and parts of the body have only that word.
    /// </summary>
    public static string GetAvatarCosmeticDisplayName(AvatarCosmeticDef cosmetic)
    {
        string kind = Words.Of(cosmetic.SubcategoryKey);
        if (BalancingManager.Get<SetDefTable>().TryGet(cosmetic.SetId, out _)) return kind;
        string own = Words.Of($"cosmetics.descriptor.{cosmetic.CosmeticID}");
        return kind.Length == 0 ? own : Words.Of(NameFormat, own, kind);
    }
}
