using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Describes the effect of a trait with the numbers for one level, or compares two levels.</summary>
sealed class HorseTraitDescUI(LocaliseTextBase text) : Component, IInformationView<HorseModel.HorseTraitState>,
    IInformationView<HorseTraitRarityCollectible>
{
    const int IncrementsInStar = 5;

    public string ValueFormat { get; init; } = "<cs=GenericHighlight>{0}</cs>";
    public string LevelUpPreviewFormat { get; init; } = "{0} <img=Arrow/> <cs=GenericHighlight><s=1.2>{1}</s></cs>";

    public void Show(HorseModel.HorseTraitState trait) => ShowLevel(trait, -1);
    /// <summary>The collection book describes the trait at the highest level for this rarity.</summary>
    public void Show(HorseTraitRarityCollectible entry) =>
        ShowLevel(entry.Trait, entry.Trait.SignatureTrait ? 1 : (int)entry.Rarity + 1, -1);

    /// <param name="targetLevel">
    /// A higher level is compared with the current one, a lower one is described alone; -1 for the current one.
    /// </param>
    public void ShowLevel(HorseModel.HorseTraitState trait, int targetLevel)
    {
        if (BalancingManager.Get<HorseTraitTable>().TryGet(trait.TraitID, out var row))
        {
            ShowLevel(row, trait.TraitLevel, targetLevel);
            return;
        }
        Log.Error(LogID.UI, "HorseTraitState has invalid trait ID: {0}", trait.TraitID);
        text.Key = "core.error";
    }

    public void ShowLevel(HorseTrait trait, int displayLevel, int targetLevel)
    {
        bool isPreview = targetLevel > 0 && displayLevel < targetLevel;
        int level = targetLevel > 0 && targetLevel < displayLevel ? targetLevel : displayLevel;
        string now = EffectText(trait, level);
        string figures = isPreview ? string.Format(LevelUpPreviewFormat, now, EffectText(trait, targetLevel))
            : trait.SignatureTrait ? now : string.Format(ValueFormat, now);
        text.SetText(KeyOf(trait), new RichText(figures, Count(trait, isPreview ? targetLevel : level)));
    }

    /// <summary>The number that selects singular or plural; a fraction of a star counts as one star.</summary>
    static long Count(HorseTrait trait, int level)
    {
        float value = trait.GetEffectValue(level);
        return (long)MathF.Ceiling(trait.Effect == HorseTraitEffect.StyleEventExtraStarIncrements ? value / IncrementsInStar : value);
    }

    static string KeyOf(HorseTrait trait) => trait.Effect switch
    {
        HorseTraitEffect.PickupCollectionRadius => "trait.IncreasedPickupCollectionRadius.desc",
        HorseTraitEffect.StyleEventExtraStarIncrements => "trait.StyleEventExtraStarIncrements.desc",
        _ => $"trait.{trait.TraitID}.desc",
    };

    static string EffectText(HorseTrait trait, int level)
    {
        float value = trait.GetEffectValue(level);
        int whole = (int)MathF.Round(value, MidpointRounding.ToEven);
        return trait.Effect switch
        {
            HorseTraitEffect.BefriendingGivesSC or HorseTraitEffect.IngredientsGiveSC =>
                $"<img=SoftCurrency/>{Utils.GetNumberString(whole)}",
            HorseTraitEffect.PickupCollectionRadius =>
                Utils.GetNumberString((long)MathF.Floor(value / 100 * BalancingSettings.Instance.Scouting.PickupCollectionRadius)),
            HorseTraitEffect.StyleEventExtraStarIncrements when whole % IncrementsInStar != 0 => $"{whole}/{IncrementsInStar}",
            HorseTraitEffect.StyleEventExtraStarIncrements => Utils.GetNumberString(whole / IncrementsInStar),
            _ => Utils.GetNumberString(whole),
        };
    }
}
