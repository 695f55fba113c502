namespace Content;

/// <summary>Finds bond levels that announce rewards but give none, and rewards that no level gives.</summary>
static class BondChecks
{
    /// <param name="fault">Called with the table, the row and the error.</param>
    public static void Check(IReadOnlyDictionary<string, ABalancingDataTable> tables, Action<string, string, string> fault)
    {
        var levels = Rows<BondLevelDefTable, BondLevelDef>(tables);
        var cosmetics = Rows<HorseCosmeticDefTable, HorseCosmeticDef>(tables)
            .Where(row => row.UnlockSource == UnlockSource.Bonding).ToList();
        var labels = Rows<BondHorseLabelsTable, BondHorseLabelDef>(tables);
        var stickers = Rows<StickerDefTable, StickerDef>(tables);
        foreach (var level in levels)
        {
            string name = level.Level.ToString();
            if (level.GrantedRewards.Count != (int)BondRewardType.Count)
                fault(nameof(BondLevelDefTable), name, $"it needs a flag for each of the {(int)BondRewardType.Count} kinds of rewards");
            for (var reward = BondRewardType.Labels; reward < BondRewardType.Count; reward++)
            {
                bool exists = reward switch
                {
                    BondRewardType.Labels => labels.Any(label => label.BondLevelRequirement == level.Level),
                    BondRewardType.Stickers => stickers.Any(sticker => sticker.Weights.ElementAtOrDefault(level.Level - 1) > 0),
                    BondRewardType.CareInteractions => level.Grants(reward),
                    _ => cosmetics.Exists(row => row.BondUnlockLevel == level.Level && row.Slot == SlotOf(reward)),
                };
                if (level.Grants(reward) && !exists) fault(nameof(BondLevelDefTable), name, $"it promises {reward}, and there are none");
                if (exists && !level.Grants(reward) && reward != BondRewardType.Stickers)
                    fault(nameof(BondLevelDefTable), name, $"it has {reward} to give, and no flag for them");
            }
        }
    }

    static HorseCosmeticSlot SlotOf(BondRewardType reward) => reward switch
    {
        BondRewardType.Manes => HorseCosmeticSlot.Mane,
        BondRewardType.Tails => HorseCosmeticSlot.Tail,
        _ => HorseCosmeticSlot.TrailEffect,
    };

    static IReadOnlyList<TRow> Rows<TTable, TRow>(IReadOnlyDictionary<string, ABalancingDataTable> tables)
        where TTable : ABalancingDataTable<TRow> where TRow : class =>
        tables.GetValueOrDefault(typeof(TTable).Name) is TTable table ? table.Rows : [];
}
