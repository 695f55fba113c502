using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>What a trait does, with the figures of a level; or of two, to see what a next one would bring.</summary>
sealed class HorseTraitDescUI(LocaliseTextBase text) : Component, IInformationView<HorseModel.HorseTraitState>,
    IInformationView<HorseTraitRarityCollectible>
{
    const int IncrementsInStar = 5;

    public string ValueFormat { get; init; } = "<cs=GenericHighlight>{0}</cs>";
    public string LevelUpPreviewFormat { get; init; } = "{0} <img=Arrow/> <cs=GenericHighlight><s=1.2>{1}</s></cs>";

    public void Show(HorseModel.HorseTraitState trait) => ShowLevel(trait, -1);
    /// <summary>The book tells what a talent can become: at its highest level.</summary>
    public void Show(HorseTraitRarityCollectible entry) =>
        ShowLevel(entry.Trait, entry.Trait.SignatureTrait ? 1 : (int)entry.Rarity + 1, -1);

    /// <param name="targetLevel">A higher level is compared with the present one, a lower one stands alone; -1 for the present one.</param>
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
        string now = Figure(trait, level);
        string figures = isPreview ? string.Format(LevelUpPreviewFormat, now, Figure(trait, targetLevel))
            : trait.SignatureTrait ? now : string.Format(ValueFormat, now);
        text.SetText(KeyOf(trait), new RichText(figures, Count(trait, isPreview ? targetLevel : level)));
    }

    /// <summary>Of what the figure counts; a part of a star is one star.</summary>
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

    static string Figure(HorseTrait trait, int level)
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
