enum CollectibleVisibility { Undefined, AlwaysShow, HideIfNotAcquired, AlwaysHidden }
enum UnlockSource { Undefined = -1, Level, Story, Offer, Bonding, Event }

enum CollectibleSourceType
{
    HorseCosmetic, AvatarCosmetic, HorseTrait, HorseColour, HorsePattern, HorseFaceMarking, HorseLegMarking, HorseDilution, HorseBlonde,
    HorseSooty, HorseGreyPercentage,
}

/// <summary>The tabs and filters of the collection book.</summary>
[Flags]
enum CollectibleType : uint
{
    None = 0,
    Pattern = 2, Marking = 4, Coat = 8, Dilution = 16, Trait = 32,
    Saddle = 64, Blanket = 128, BreastCollar = 256, Bridle = 512, Boots = 1024,
    Mane = 2048, Tail = 4096, TailAccessory = 8192, TrailEffect = 16384,
    Hat = 32768, Top = 65536, OverTop = 131072, Bottoms = 262144, Footwear = 524288, Neckwear = 2097152,
    HairColour = 4194304, Hosiery = 8388608,
    HorseGenetics = Pattern | Marking | Coat | Dilution | Trait,
    Tack = Saddle | Blanket | BreastCollar | Bridle | Boots | Mane | Tail | TailAccessory | TrailEffect,
    Horse = HorseGenetics | Tack,
    AvatarClothing = Hat | Top | OverTop | Bottoms | Footwear | Neckwear | HairColour | Hosiery,
    Wearables = Tack | AvatarClothing,
    All = uint.MaxValue,
}

/// <summary>Under which tab things to wear stand. Most slots have one of their own name.</summary>
static class CollectibleTypeExtensions
{
    static readonly CollectibleType[] s_ofRiders = ByName<AvatarCosmeticSlot>(), s_ofHorses = ByName<HorseCosmeticSlot>();

    /// <summary>None for what is a part of the body.</summary>
    public static CollectibleType ToCollectibleType(this AvatarCosmeticSlot slot) => s_ofRiders[(int)slot];
    public static CollectibleType ToCollectibleType(this HorseCosmeticSlot slot) => s_ofHorses[(int)slot];

    static CollectibleType[] ByName<TSlot>() where TSlot : struct, Enum =>
        [.. Enum.GetNames<TSlot>().Select(static name => Enum.TryParse(name, out CollectibleType type) ? type : CollectibleType.None)];
}

/// <summary>Anything that has a place in the collection book.</summary>
interface ICollectible
{
    string CollectibleId { get; }
    /// <summary>Empty for none.</summary>
    string SetId { get; }
    CollectibleSourceType SourceType { get; }
    CollectibleType CollectibleType { get; }
    CollectibleVisibility Visibility { get; }
    UnlockSource UnlockMode { get; }
    string DisplayNameKey { get; }
    /// <summary>Those of one group share an entry, in this order; empty and -1 for an entry of its own.</summary>
    string VariantGroupId => "";
    int VariantSortOrder => -1;
}

interface IRarityCollectible
{
    Rarity Rarity { get; }
}

/// <summary>Horses have it from some level of the closet on.</summary>
interface IClosetLevelLockedCollectible
{
    int MinClosetLevel { get; }
}

/// <summary>It may take a charm to find a horse with it.</summary>
interface IGachaModifierLockedCollectible
{
    /// <summary>Empty for none.</summary>
    string ModifierID { get; }
}

/// <summary>Stands in the book by this in place of its name.</summary>
interface ISortOverrideCollectible
{
    string SortOverride { get; }
}

/// <summary>Pieces that belong together.</summary>
sealed record SetDef
{
    public string SetID { get; init; } = "";
    public string DisplayStringKey { get; init; } = "";
}

sealed class SetDefTable() : ABalancingDataTable<SetDef>(row => row.SetID);

/// <summary>A gift for so many entries in the book.</summary>
sealed record CollectionRewardTrackDef
{
    /// <summary>Saved games know it by this.</summary>
    public int Index { get; init; }
    public int CollectiblesRequired { get; init; }
    public string RewardID { get; init; } = "";
}

sealed class CollectionRewardTrackTable() : ABalancingDataTable<CollectionRewardTrackDef>(row => row.Index.ToString());

/// <summary>A sticker for photographs.</summary>
sealed record StickerDef
{
    public string StickerID { get; init; } = "";
    public string ItemID { get; init; } = "";
    /// <summary>How often it is drawn, by bond level.</summary>
    public IReadOnlyList<float> Weights { get; init; } = [];
}

sealed class StickerDefTable() : ABalancingDataTable<StickerDef>(row => row.StickerID)
{
    public int GetStickersForRarityCount(Rarity rarity)
    {
        var items = BalancingManager.Get<ItemTable>();
        return Rows.Count(row => items.Get(row.ItemID)?.Rarity == rarity);
    }
}
