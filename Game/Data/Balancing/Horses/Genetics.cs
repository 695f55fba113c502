/// <summary>Something that a new horse may get by chance.</summary>
interface IHorseGachaElement
{
    string ElementID { get; }
    float Weighting { get; }
    IReadOnlyList<string> Tags { get; }
}

/// <summary>
/// A part of a horse's look. It occurs from one closet level to another; a highest level below 0 is none. Of all but the colours there is
/// one called "None".
/// </summary>
abstract record AHorseGene(CollectibleSourceType SourceType, CollectibleType CollectibleType)
    : IHorseGachaElement, ICollectible, IClosetLevelLockedCollectible
{
    public string ID { get; init; } = "";
    public int MinClosetLevel { get; init; } = 1;
    public int MaxClosetLevel { get; init; } = -1;
    public IReadOnlyList<string> Tags { get; init; } = [];
    public string SetId { get; init; } = "";
    public float Weighting { get; init; }
    public UnlockSource UnlockSource { get; init; }
    public CollectibleVisibility Visibility { get; init; } = CollectibleVisibility.AlwaysShow;

    public string ElementID => ID;
    public string CollectibleId => ID;
    public UnlockSource UnlockMode => UnlockSource;
    public string DisplayNameKey => $"horse.{ID}";
}

/// <summary>What is added to a coat; those of one kind stand together in the book.</summary>
abstract record ACoatModifier(CollectibleSourceType SourceType, string SortOverride)
    : AHorseGene(SourceType, CollectibleType.Coat), IGachaModifierLockedCollectible, ISortOverrideCollectible
{
    public string RequiredGachaModifierID { get; init; } = "";

    public string ModifierID => RequiredGachaModifierID;
}

sealed record HorseColour() : AHorseGene(CollectibleSourceType.HorseColour, CollectibleType.Coat);
sealed record HorseDilution() : AHorseGene(CollectibleSourceType.HorseDilution, CollectibleType.Dilution);
sealed record HorsePattern() : AHorseGene(CollectibleSourceType.HorsePattern, CollectibleType.Pattern);
sealed record HorseFaceMarking() : AHorseGene(CollectibleSourceType.HorseFaceMarking, CollectibleType.Marking);
sealed record HorseLegMarking() : AHorseGene(CollectibleSourceType.HorseLegMarking, CollectibleType.Marking);

sealed record HorseSooty() : ACoatModifier(CollectibleSourceType.HorseSooty, "Sooty");
sealed record HorseBlonde() : ACoatModifier(CollectibleSourceType.HorseBlonde, "Blonde");
sealed record HorseGreyPercentage() : ACoatModifier(CollectibleSourceType.HorseGreyPercentage, "Grey");

abstract class AHorseGeneTable<TRow>() : ABalancingDataTable<TRow>(row => row.ID) where TRow : AHorseGene
{
    /// <summary>Also those that are never drawn: their weight is 0.</summary>
    public List<TRow> GetForClosetLevel(int closetLevel) =>
        All(row => row.MinClosetLevel <= closetLevel && (row.MaxClosetLevel < 0 || closetLevel <= row.MaxClosetLevel));

    /// <summary>At exactly this level.</summary>
    public List<TRow> GetUnlockedAtClosetLevel(int closetLevel) => All(row => row.MinClosetLevel == closetLevel);
}

sealed class HorseColourTable : AHorseGeneTable<HorseColour>;
sealed class HorseDilutionTable : AHorseGeneTable<HorseDilution>;
sealed class HorsePatternTable : AHorseGeneTable<HorsePattern>;
sealed class HorseSootyTable : AHorseGeneTable<HorseSooty>;
sealed class HorseBlondeTable : AHorseGeneTable<HorseBlonde>;
sealed class HorseGreyPercentageTable : AHorseGeneTable<HorseGreyPercentage>;
sealed class HorseFaceMarkingTable : AHorseGeneTable<HorseFaceMarking>;
sealed class HorseLegMarkingTable : AHorseGeneTable<HorseLegMarking>;

/// <summary>A temperament; it decides which traits a horse can have.</summary>
sealed record HorseAttribute : IHorseGachaElement
{
    public string ID { get; init; } = "";
    public int MinClosetLevel { get; init; } = 1;
    public int MaxClosetLevel { get; init; } = -1;
    public IReadOnlyList<string> Tags { get; init; } = [];
    public float Weighting { get; init; }

    public string ElementID => ID;
}

sealed class HorseAttributeTable() : ABalancingDataTable<HorseAttribute>(row => row.ID)
{
    public List<HorseAttribute> GetAttributesForClosetLevel(int closetLevel) =>
        All(row => row.MinClosetLevel <= closetLevel && (row.MaxClosetLevel < 0 || closetLevel <= row.MaxClosetLevel));
}
