/// <summary>A step of a ladder of levels. The XP counts from the level below.</summary>
interface ILevelDef
{
    int Level { get; }
    int XPRequired { get; }
    /// <summary>How the picture of its card is taken.</summary>
    string HorsePortraitDataID { get; }
}

/// <summary>A level of the player's.</summary>
sealed record PlayerLevelDef : ILevelDef
{
    public int Level { get; init; }
    public int XPRequired { get; init; }
    public string RewardID { get; init; } = "";
    /// <summary>New recipes.</summary>
    public string TradeDefsRewardID { get; init; } = "";
    public string HorsePortraitDataID { get; init; } = "";
}

sealed class PlayerLevelDefTable() : ABalancingDataTable<PlayerLevelDef>(row => row.Level.ToString())
{
    public int GetMaxLevel() => Rows.Count == 0 ? 1 : Rows.Max(row => row.Level);
    public PlayerLevelDef? GetLevelDef(int level) => First(row => row.Level == level);
}

/// <summary>A level of the wardrobe.</summary>
sealed record ClosetLevelDef : ILevelDef
{
    public int Level { get; init; }
    public int XPRequired { get; init; }
    /// <summary>The text of the player's title.</summary>
    public string StatusID { get; init; } = "";
    public string FeatureHorseID { get; init; } = "";
    public string HorsePortraitDataID { get; init; } = "";
}

sealed class ClosetLevelDefTable() : ABalancingDataTable<ClosetLevelDef>(row => row.Level.ToString())
{
    public int GetMaxLevel() => Rows.Count == 0 ? 1 : Rows.Max(row => row.Level);
    public ClosetLevelDef? GetLevelDef(int level) => First(row => row.Level == level);
}

/// <summary>What a piece of clothing does for the wardrobe.</summary>
sealed record ClosetXPRewardDef
{
    public Rarity Rarity { get; init; }
    public int XPReward { get; init; }
}

sealed class ClosetXPRewardTable() : ABalancingDataTable<ClosetXPRewardDef>(row => row.Rarity.ToString())
{
    public int GetXPRewardForRarity(Rarity rarity) => Get(rarity.ToString())?.XPReward ?? 0;
}

/// <summary>How much of an energy there is and how quickly it returns. The amounts per level are for each level above the first.</summary>
sealed record EnergyDef
{
    public EnergyType EnergyType { get; init; }
    public bool Subscriber { get; init; }
    public int MaxUnits { get; init; }
    public float MaxUnitsAddedPerPlayerLevel { get; init; }
    public int UnitsPerRechargePeriod { get; init; }
    public float UnitsPerRechargePeriodAddedPerPlayerLevel { get; init; }
    public int RechargePeriodMinutes { get; init; }
    /// <summary>Gifts may lift it above its limit.</summary>
    public bool CanOverflow { get; init; }
    public int RefillPCCostPerUnit { get; init; }
}

sealed class EnergyDefTable : ABalancingDataTable<EnergyDef>
{
    /// <summary>A member for whom nothing special is planned gets what everybody gets.</summary>
    public EnergyDef? GetEnergyDef(EnergyType energyType, bool subscriber)
    {
        EnergyDef? everybodys = null;
        // Asked every second, so it allocates nothing.
        for (int i = 0; i < Rows.Count; i++)
        {
            var row = Rows[i];
            if (row.EnergyType != energyType) continue;
            if (row.Subscriber == subscriber) return row;
            if (subscriber) everybodys ??= row;
        }
        return everybodys;
    }
}
