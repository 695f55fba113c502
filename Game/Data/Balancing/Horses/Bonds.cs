enum BondRewardType { Labels, Stickers, CareInteractions, Manes, Tails, TrailEffects, Count }

/// <summary>A level of the bond with a horse, with the XP that are needed to get there from the level below.</summary>
sealed record BondLevelDef
{
    public int Level { get; init; }
    public int XPRequired { get; init; }
    /// <summary>Indexed by BondRewardType.</summary>
    public IReadOnlyList<bool> GrantedRewards { get; init; } = [];

    public bool GrantsAnyRewards => GrantedRewards.Contains(true);
    public bool Grants(BondRewardType reward) => (int)reward < GrantedRewards.Count && GrantedRewards[(int)reward];
}

sealed class BondLevelDefTable() : ABalancingDataTable<BondLevelDef>(row => row.Level.ToString())
{
    public int GetMaxLevel() => Rows.Count == 0 ? 1 : Rows[^1].Level;
    public BondLevelDef? GetLevelDef(int level) => First(row => row.Level == level);

    /// <summary>Returns -1 when no level grants it.</summary>
    public int GetCareInteractionUnlockedLevel() => First(row => row.Grants(BondRewardType.CareInteractions))?.Level ?? -1;
}

/// <summary>A level of a horse itself, as opposed to its bond. Not used at present.</summary>
sealed record HorseLevelDef
{
    public int Level { get; init; }
    public int XPRequired { get; init; }
}

sealed class HorseLevelDefTable() : ABalancingDataTable<HorseLevelDef>(row => row.Level.ToString());

enum BondingActivity
{
    None = -1, StyleEvent, FlagChase, TimeTrial, BarrelRacing, Befriending, Cleaning, Brushing, Scritches, FavouriteScritch, Harvesting,
    Exercise, Riding,
}

/// <summary>How many bond XP an activity gives.</summary>
sealed record BondXPSourceDef
{
    public BondingActivity Activity { get; init; }
    public int XPGranted { get; init; }
    /// <summary>Seconds until the activity gives XP again; for riding, a distance in metres.</summary>
    public int Cooldown { get; init; }
}

sealed class BondXPSourcesTable : ABalancingDataTable<BondXPSourceDef>
{
    public BondXPSourceDef? TryGetBondingXPSourceDef(BondingActivity activity) => First(row => row.Activity == activity);
    public int TryGetXPForBondingActivity(BondingActivity activity) => TryGetBondingXPSourceDef(activity)?.XPGranted ?? 0;
    public int TryGetCooldownForBondingActivity(BondingActivity activity) => TryGetBondingXPSourceDef(activity)?.Cooldown ?? 0;
}

/// <summary>A label for a horse, with the portrait border that belongs to it.</summary>
sealed record BondHorseLabelDef
{
    public string GroupID { get; init; } = "";
    public string LabelKey { get; init; } = "";
    /// <summary>Empty for none.</summary>
    public string BorderID { get; init; } = "";
    public int BondLevelRequirement { get; init; }
    /// <summary>Identifies the label in saved games.</summary>
    public int Guid { get; init; }
}

sealed class BondHorseLabelsTable() : ABalancingDataTable<BondHorseLabelDef>(row => row.LabelKey)
{
    public BondHorseLabelDef? TryGetLevelDefForBorder(string borderID) => First(row => row.BorderID == borderID);
    /// <summary>Empty for an unknown border.</summary>
    public string GetGroupForBorder(string borderID) => TryGetLevelDefForBorder(borderID)?.GroupID ?? "";
    public bool IsGroupUnlocked(string groupID, int bondLevel) =>
        First(row => row.GroupID == groupID && row.BondLevelRequirement <= bondLevel) != null;
    public List<string> GetAllGroupIDs() => [.. Rows.Select(row => row.GroupID).Distinct()];

    public List<string> GetUnlockedTreatmentsForGroup(string groupID) =>
        [.. Rows.Where(row => row.GroupID == groupID && row.BorderID.Length > 0).Select(row => row.BorderID).Distinct()];
}
