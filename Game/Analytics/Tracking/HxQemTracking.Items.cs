/// <summary>Describes items for analytics events.</summary>
sealed partial class HxQemTracking
{
    const string NoSet = "no_set", NoTags = "None";

    /// <summary>Null when there is no such item.</summary>
    public static string? GetItemQemString(string itemID, string? categoryOverride = null) =>
        BalancingManager.Get<ItemTable>().Get(itemID) is { } item ? GetItemQemString(item, categoryOverride) : null;

    public static string GetItemQemString(Item item, string? categoryOverride = null)
    {
        string category = item.Tag, setID = NoSet, rarity = item.Rarity.ToString();
        string? tags = null;
        GetItemQemDetails(item.ItemID, ref category, ref setID, ref rarity, ref tags);
        if (!string.IsNullOrEmpty(categoryOverride)) category = categoryOverride;
        string text = $"{item.QemGUID}~{category}~{setID}~{item.ItemID}~{rarity}";
        return tags == null ? text : $"{text}~{tags}";
    }

    static void GetItemQemDetails(string itemID, ref string category, ref string setID, ref string rarity, ref string? tags)
    {
        if (TagManager.IsTagOfType(category, TagManager.TAG_GACHA_MODIFIER)
            || TagManager.IsTagOfType(category, TagManager.TAG_TRADE_DEF_ITEM)) return;
        string slot;
        ICosmeticDef cosmetic;
        if (AvatarCosmeticManager.Instance.GetCosmeticDefForItem(itemID) is { } clothes)
            (slot, cosmetic) = (clothes.Slot.ToString(), clothes);
        else if (HorseCosmeticManager.Instance.GetCosmeticDefForItem(itemID) is { } tack)
            (slot, cosmetic) = (tack.Slot.ToString(), tack);
        else return;
        (category, rarity) = (slot, cosmetic.Rarity.ToString());
        if (!string.IsNullOrEmpty(cosmetic.SetId)) setID = cosmetic.SetId;
        tags = cosmetic.Tags.Count > 0 ? string.Join('~', cosmetic.Tags) : NoTags;
    }
}
