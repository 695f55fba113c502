using Quorvik.Core.Logging;

/// <summary>Effects of traits in style shows. The horse may be null in all methods.</summary>
sealed partial class HorseTraitsManager
{
    /// <summary>Called when an entry was submitted; the horse's traits change its reward and waiting time.</summary>
    public void OnDressUpCompSubmitted(DressUpCompsModel.SubmittedDressUpComp submission, float number)
    {
        if (submission.HorseID < 0 || PlayerHorseManager.Instance.GetOwnedHorse(submission.HorseID) is not { } horse) return;
        foreach (var trait in horse.Traits) ApplySubmittedDressUpCompTrait(trait.TraitID, trait.TraitLevelValueIndex, submission, horse);
    }

    /// <summary>In fifths of stars.</summary>
    public int GetExtraStarIncrementsForDressUpComp(HorseModel? horse)
    {
        int sum = 0;
        foreach (var (state, trait) in TraitsOf(horse, HorseTraitEffect.StyleEventExtraStarIncrements))
            sum += (int)MathF.Floor(ValueOf(state, trait));
        if (sum >= 1) Log.Info(LogID.TRAITS, "Star Increments increased by traits by {0}", sum);
        return sum;
    }

    public int GetEnergyEarnedFromDressUpCompSubmission(HorseModel? horse)
    {
        foreach (var (_, trait) in TraitsOf(horse, HorseTraitEffect.StyleEventGivesEnergy)) return Rounded(trait.SignatureTraitEffectValue);
        return 0;
    }

    public bool DoesHorseAutoFulfilRequiredCosmeticTags(HorseModel? horse) =>
        TraitsOf(horse, HorseTraitEffect.StyleEventHorseFulfilsRequiredCosmeticTags).Any();

    public bool DoesHorseAutoFulfilRequiredHorseTags(HorseModel? horse) =>
        TraitsOf(horse, HorseTraitEffect.StyleEventHorseFulfilsRequiredHorseTags).Any();

    /// <summary>Clears the lists of missing tags that a trait of the horse replaces.</summary>
    public void UpdateDressUpMissingRequiredTags(HorseModel? horse, List<string> missingCosmeticTags, List<string> missingHorseTags)
    {
        if (DoesHorseAutoFulfilRequiredCosmeticTags(horse)) missingCosmeticTags.Clear();
        if (DoesHorseAutoFulfilRequiredHorseTags(horse)) missingHorseTags.Clear();
    }

    /// <summary>Whether the horse counts as an additional item with this tag.</summary>
    public bool DoesHorseCountAsInstanceOfTag(string tag, HorseModel? horse, bool requiredTag)
    {
        if (horse == null || !requiredTag) return false;
        return TagManager.IsHorseVisualTag(tag)
            ? DoesHorseAutoFulfilRequiredHorseTags(horse)
            : DoesHorseAutoFulfilRequiredCosmeticTags(horse);
    }

    /// <summary>Points in addition to those of the outfit.</summary>
    public int GetAdditionalDressUpCompPoints(HorseModel? horse, DressUpCompDef compDef, IEnumerable<ICosmeticDef> cosmeticDefs)
    {
        int sum = 0;
        foreach (var (state, trait) in TraitsOf(horse, HorseTraitEffect.StyleEventTackSlotScoresMore))
            sum += GetExtraPointsForTackSlot(trait, state, compDef, cosmeticDefs);
        return sum;
    }

    public int GetExtraPointsForTackSlot(HorseTrait trait, HorseModel.HorseTraitState traitState, DressUpCompDef compDef,
        IEnumerable<ICosmeticDef> cosmeticDefs)
    {
        var settings = BalancingSettings.Instance.DressUpComps;
        float share = ValueOf(traitState, trait) / 100, total = 0;
        foreach (var cosmetic in cosmeticDefs)
        {
            if (cosmetic is not HorseCosmeticDef tack || tack.Slot != trait.TargetHorseCosmeticSlot) continue;
            total += share * settings.DressUpRequiredTagInstancePoints * Matches(tack, compDef.RequiredCosmeticTags);
            total += share * settings.DressUpBonusTagInstancePoints * Matches(tack, compDef.BonusCosmeticTags);
            int rarity = (int)tack.Rarity;
            if (rarity >= 0 && rarity < settings.CosmeticRarityPoints.Count)
            {
                total += share * settings.CosmeticRarityPoints[rarity];
                break;
            }
            Log.Error(LogID.DRESS_UP, "Not enough cosmetic rarity points values in settings");
        }
        int points = (int)MathF.Floor(total);
        if (points >= 1) Log.Info(LogID.TRAITS, "StyleEventTackSlotScoresMore trait increased points by: {0}", points.ToString("N0"));
        return points;
    }

    void ApplySubmittedDressUpCompTrait(string traitID, int traitLevelIndex, DressUpCompsModel.SubmittedDressUpComp submission,
        PlayerHorseModel horse)
    {
        if (!Table.TryGet(traitID, out var trait))
        {
            Log.Error(LogID.TRAITS, "Horse has invalid trait: {0}", traitID);
            return;
        }
        float value = trait.GetEffectValue(traitLevelIndex + 1);
        switch (trait.Effect)
        {
            case HorseTraitEffect.IngredientsFromGameMode:
                if (ChooseRandomIngredientForCompletingGameMode(trait, null, giveImmediately: false, horse) is not { } itemID) break;
                int quantity = (int)MathF.Floor(trait.SignatureTraitEffectValue);
                submission.AddItemReward(itemID, quantity, isBonus: true);
                LogTrait("Submitted comp will earn {0}x {1}", quantity, itemID);
                break;
            case HorseTraitEffect.StyleEventExtraSC:
                submission.MultiplySCEarned(1 + value / 100);
                LogTrait("Style Event SC reward multiplied by: {0}", 1 + value / 100);
                break;
            case HorseTraitEffect.StyleEventSubmissionLength:
                submission.CollectDelaySeconds -= (int)MathF.Floor(value / 100 * submission.CollectDelaySeconds);
                LogTrait("Style Event submission timer reduced by: {0}%", value);
                break;
            case HorseTraitEffect.StyleEventTackNotLocked:
                submission.TackAvailableToOtherHorses = true;
                LogTrait("Tack submitted to comp not locked");
                break;
        }
    }

    static int Matches(ICosmeticDef cosmetic, IReadOnlyList<string> tags) =>
        tags.Count(tag => TagManager.TagListHasMatchingTag(cosmetic.Tags, tag));
}
