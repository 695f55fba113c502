using Quorvik.Core;
using Quorvik.Core.Logging;
using static HorseModel;

/// <summary>A mission can ask for horses with certain tags; enough of the scouted horses then get these tags.</summary>
static class ForcedScouting
{
    /// <summary>A property that gives a horse the tag that is asked for.</summary>
    readonly record struct Wish(HorseTagSources Source, List<string> IDs);

    /// <summary>Changes as many of the horses as are missing.</summary>
    public static void ValidateForcedScoutResults(ForcedScoutResults forced, List<HorseModel> horses, List<GachaModifier> modifiers)
    {
        if (forced.NumHorses < 1) return;
        var others = horses.FindAll(horse => !HasAny(horse.GetAllTagIDs(true, false)));
        int needed = Math.Min(forced.NumHorses - (horses.Count - others.Count), others.Count);
        if (needed <= 0) return;

        int level = ClosetXPManager.Instance.GetClosetLevel();
        List<Wish> wishes =
        [
            new(HorseTagSources.Colour, WithTag(BalancingManager.Get<HorseColourTable>().GetForClosetLevel(level))),
            new(HorseTagSources.Pattern, WithTag(BalancingManager.Get<HorsePatternTable>().GetForClosetLevel(level))),
            new(HorseTagSources.Dilution, WithTag(BalancingManager.Get<HorseDilutionTable>().GetForClosetLevel(level))),
            new(HorseTagSources.Sooty, WithTag(BalancingManager.Get<HorseSootyTable>().GetForClosetLevel(level))),
            new(HorseTagSources.Blonde, WithTag(BalancingManager.Get<HorseBlondeTable>().GetForClosetLevel(level))),
            new(HorseTagSources.Grey, WithTag(BalancingManager.Get<HorseGreyPercentageTable>().GetForClosetLevel(level))),
            new(HorseTagSources.FaceMarking, WithTag(BalancingManager.Get<HorseFaceMarkingTable>().GetForClosetLevel(level))),
            new(HorseTagSources.LegMarkings, WithTag(BalancingManager.Get<HorseLegMarkingTable>().GetForClosetLevel(level))),
            new(HorseTagSources.Attribute, WithTag(BalancingManager.Get<HorseAttributeTable>().GetAttributesForClosetLevel(level))),
        ];
        wishes.RemoveAll(wish => wish.IDs.Count == 0);
        if (wishes.Count == 0)
        {
            Log.Error(LogID.SCOUTING, "No horse visuals found at current closet level {0} that meet ForceScoutResult tags: {1}", level,
                string.Join(", ", forced.RequiredTagOptions));
            return;
        }
        for (int i = 0; i < needed; i++)
        {
            var wish = wishes.RandomItem();
            Fulfil(others[i], wish.Source, wish.IDs.RandomItem()!, modifiers);
        }

        bool HasAny(IReadOnlyList<string> tags) => forced.RequiredTagOptions.Any(wanted => TagManager.TagListHasMatchingTag(tags, wanted));
        List<string> WithTag<T>(List<T> rows) where T : IHorseGachaElement =>
            [.. rows.Where(row => HasAny(row.Tags)).Select(row => row.ElementID)];
    }

    static void Fulfil(HorseModel horse, HorseTagSources source, string id, List<GachaModifier> modifiers)
    {
        var looks = horse.Visuals;
        switch (source)
        {
            case HorseTagSources.Colour: looks.ColourID = id; break;
            case HorseTagSources.Pattern: looks.PatternID = id; break;
            case HorseTagSources.Dilution: looks.DilutionID = id; break;
            case HorseTagSources.Sooty: looks.SootyID = id; break;
            case HorseTagSources.Blonde: looks.BlondeID = id; break;
            case HorseTagSources.Grey: looks.GreyPercentageID = id; break;
            case HorseTagSources.FaceMarking: looks.FaceMarkingID = id; break;
            case HorseTagSources.LegMarkings: looks.LegMarkingFrontLeftID = id; break;
            case HorseTagSources.Attribute:
                horse.SetAttributes([id, .. horse.AttributeIDs.Skip(1)]);
                HorseGachaManager.Instance.ChooseNewTraitsForExistingHorse(horse, modifiers);
                break;
            default: Log.Error(LogID.SCOUTING, "Unhandled forced scout result to override"); break;
        }
    }
}
