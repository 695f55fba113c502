using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The icons of items that aren't cosmetics, by item ID. Icons for the map have the suffix "_map".</summary>
sealed class ItemIconDatabase
{
    public const string BUNDLE = "items.bundle";
    const string OnMap = "_map";

    /// <summary>Only these items lie or grow in the valley and have an icon for the map.</summary>
    static readonly string[] s_found = [TagManager.TAG_ENVIRONMENT_INGREDIENT, TagManager.TAG_COOLDOWN_INGREDIENT];

    readonly Dictionary<string, SpriteResourceField> m_icons = [];

    /// <summary>Returns null and logs an error when there is no icon.</summary>
    public SpriteResourceField? GetIcon(string itemID)
    {
        if (m_icons.TryGetValue(itemID, out var icon)) return icon;
        if (IsDrawn(itemID)) return m_icons[itemID] = new(BUNDLE, $"icon/{itemID.Replace('_', '-')}");
        Log.Error(LogID.UI, "Couldn't find Item icon for: {0} in ItemIconDatabase", itemID);
        return null;
    }

    /// <summary>The same icon in a large size, for 256 pixels and more.</summary>
    public SpriteResourceField? GetPicture(string itemID) => IsDrawn(itemID) ? new(BUNDLE, $"picture/{itemID}") : null;

    static bool IsDrawn(string itemID)
    {
        bool isOnMap = itemID.EndsWith(OnMap, StringComparison.Ordinal);
        return BalancingManager.Get<ItemTable>().TryGet(isOnMap ? itemID[..^OnMap.Length] : itemID, out var item)
            && item.Tag is not (TagManager.TAG_AVATAR_COSMETIC_ITEM or TagManager.TAG_HORSE_COSMETIC_ITEM)
            && (!isOnMap || TagManager.IsTagOfTypeFromList(item.Tag, s_found));
    }
}
