partial class HorseModel
{
    /// <summary>Where the tags of a horse come from.</summary>
    [Flags]
    public enum HorseTagSources
    {
        Colour = 1, Dilution = 2, Pattern = 4, Sooty = 8, Blonde = 16, FaceMarking = 32, LegMarkings = 64, Cosmetics = 512, Grey = 1024,
        Attribute = 2048, Traits = 4096,
    }

    const HorseTagSources NatureOfHorse = (HorseTagSources)8191 & ~HorseTagSources.Cosmetics;

    public List<string> GetAllTagIDs(bool includeVisualsAttributesAndTraits, bool includeCosmetics) =>
        GetTagIDs((includeVisualsAttributesAndTraits ? NatureOfHorse : 0) | (includeCosmetics ? HorseTagSources.Cosmetics : 0));

    /// <summary>A tag can occur several times, for example for two legs.</summary>
    public List<string> GetTagIDs(HorseTagSources sources)
    {
        var tags = new List<string>();
        AddGene<HorseColourTable, HorseColour>(HorseTagSources.Colour, Visuals.ColourID);
        AddGene<HorseDilutionTable, HorseDilution>(HorseTagSources.Dilution, Visuals.DilutionID);
        AddGene<HorsePatternTable, HorsePattern>(HorseTagSources.Pattern, Visuals.PatternID);
        AddGene<HorseSootyTable, HorseSooty>(HorseTagSources.Sooty, Visuals.SootyID);
        AddGene<HorseGreyPercentageTable, HorseGreyPercentage>(HorseTagSources.Grey, Visuals.GreyPercentageID);
        AddGene<HorseBlondeTable, HorseBlonde>(HorseTagSources.Blonde, Visuals.BlondeID);
        AddGene<HorseFaceMarkingTable, HorseFaceMarking>(HorseTagSources.FaceMarking, Visuals.FaceMarkingID);
        AddGene<HorseLegMarkingTable, HorseLegMarking>(HorseTagSources.LegMarkings, Visuals.LegMarkingFrontLeftID);
        AddGene<HorseLegMarkingTable, HorseLegMarking>(HorseTagSources.LegMarkings, Visuals.LegMarkingFrontRightID);
        AddGene<HorseLegMarkingTable, HorseLegMarking>(HorseTagSources.LegMarkings, Visuals.LegMarkingRearLeftID);
        AddGene<HorseLegMarkingTable, HorseLegMarking>(HorseTagSources.LegMarkings, Visuals.LegMarkingRearRightID);
        if (sources.HasFlag(HorseTagSources.Attribute) && PrimaryAttribute.Length > 0)
            tags.AddRange(BalancingManager.Get<HorseAttributeTable>().Get(PrimaryAttribute)?.Tags ?? []);
        if (sources.HasFlag(HorseTagSources.Traits)) AddTraitTags(tags);
        if (sources.HasFlag(HorseTagSources.Cosmetics)) AddCosmeticTags(tags);
        return tags;

        void AddGene<TTable, TGene>(HorseTagSources source, string id) where TTable : AHorseGeneTable<TGene>, new() where TGene : AHorseGene
        {
            if (sources.HasFlag(source) && id.Length > 0) tags.AddRange(BalancingManager.Get<TTable>().Get(id)?.Tags ?? []);
        }
    }

    void AddTraitTags(List<string> tags)
    {
        var (table, found) = (BalancingManager.Get<HorseTraitTable>(), new HashSet<string>());
        foreach (var trait in Traits) found.UnionWith(table.Get(trait.TraitID)?.Tags ?? []);
        tags.AddRange(found);
    }

    void AddCosmeticTags(List<string> tags)
    {
        var found = new HashSet<string>();
        foreach (var piece in BalancingManager.Get<HorseCosmeticDefTable>().GetHorseCosmeticDefs(EquippedCosmetics))
            found.UnionWith(piece.Tags);
        tags.AddRange(found);
    }
}
