namespace Content;

/// <summary>
/// Checks that scouting always finds horses: no property that a horse needs may be excluded by any combination of charms.
/// </summary>
static class DrawChecks
{
    /// <summary>For each temperament, as a horse can have the same one twice.</summary>
    const int FewestTraits = 2;

    /// <param name="fault">Called with the table, the row and the error.</param>
    public static void Check(IReadOnlyDictionary<string, ABalancingDataTable> tables, Action<string, string, string> fault)
    {
        var parents = Rows<TagTable, TagDef>(tables).ToDictionary(tag => tag.TagID, tag => tag.Parents);
        var charms = Rows<GachaModifierTable, GachaModifier>(tables).Where(charm =>
            charm.ModifierType == GachaModifierType.WeightProportionAdded).ToList();
        int levels = Rows<ClosetLevelDefTable, ClosetLevelDef>(tables).Count;
        for (int level = 1; level <= levels; level++)
        {
            CheckGroup<HorseColourTable, HorseColour>(level);
            CheckGroup<HorseDilutionTable, HorseDilution>(level);
            CheckGroup<HorsePatternTable, HorsePattern>(level);
            CheckGroup<HorseSootyTable, HorseSooty>(level);
            CheckGroup<HorseBlondeTable, HorseBlonde>(level);
            CheckGroup<HorseGreyPercentageTable, HorseGreyPercentage>(level);
            CheckGroup<HorseFaceMarkingTable, HorseFaceMarking>(level);
            CheckGroup<HorseLegMarkingTable, HorseLegMarking>(level);
            if (tables.GetValueOrDefault(nameof(HorseAttributeTable)) is HorseAttributeTable tempers)
                CheckDraw(nameof(HorseAttributeTable), level, tempers.GetAttributesForClosetLevel(level));
            if (tables.GetValueOrDefault(nameof(HorseTraitPoolTable)) is not HorseTraitPoolTable pools) continue;
            foreach (var temper in Rows<HorseAttributeTable, HorseAttribute>(tables))
                if (pools.GetTraitPoolsForAttributeAndClosetLevel(temper.ID, level).Select(row =>
                    row.TraitID).Distinct().Count() < FewestTraits)
                    fault(nameof(HorseTraitPoolTable), temper.ID,
                        $"it has too few traits at closet level {level}: a horse needs {FewestTraits}");
        }

        void CheckGroup<TTable, TGene>(int level) where TTable : AHorseGeneTable<TGene> where TGene : AHorseGene
        {
            if (tables.GetValueOrDefault(typeof(TTable).Name) is TTable genes) CheckDraw(typeof(TTable).Name, level,
                genes.GetForClosetLevel(level));
        }

        void CheckDraw(string table, int level, IReadOnlyList<IHorseGachaElement> options)
        {
            foreach (var first in charms.DefaultIfEmpty(new()))
                foreach (var second in charms.DefaultIfEmpty(new()))
                {
                    if (options.Any(option => IsLeft(option, first, second))) continue;
                    fault(table, "all", $"at closet level {level} nothing is left to draw with {first.ModifierID} and {second.ModifierID}");
                    return;
                }
        }

        // The same charm can't be in both slots.
        bool IsLeft(IHorseGachaElement option, GachaModifier first, GachaModifier second) =>
            option.Weighting > 0 && 1 + Added(option, first) + (first == second ? 0 : Added(option, second)) > 0;

        float Added(IHorseGachaElement option, GachaModifier charm) =>
            (option.Tags.Any(tag => IsAnyOf(tag, charm.Tags01)) ? charm.Data01 : 0)
            + (option.Tags.Any(tag => IsAnyOf(tag, charm.Tags02)) ? charm.Data02 : 0);

        bool IsAnyOf(string tag, IReadOnlyList<string> wanted) =>
            wanted.Contains(tag) || parents.TryGetValue(tag, out var above) && above.Any(parent => IsAnyOf(parent, wanted));
    }

    static IReadOnlyList<TRow> Rows<TTable, TRow>(IReadOnlyDictionary<string, ABalancingDataTable> tables)
        where TTable : ABalancingDataTable<TRow> where TRow : class =>
        tables.GetValueOrDefault(typeof(TTable).Name) is TTable table ? table.Rows : [];
}
