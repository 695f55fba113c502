/// <summary>Something that the player is given.</summary>
sealed record RewardDef
{
    public string RewardID { get; init; } = "";
    public IReadOnlyList<CurrencyReward> Currencies { get; init; } = [];
    public IReadOnlyList<ItemReward> Items { get; init; } = [];
    public IReadOnlyList<EnergyReward> Energies { get; init; } = [];
    public int PlayerXP { get; init; }
    /// <summary>For the horse that earned it.</summary>
    public int BondXP { get; init; }
    public bool RefillScoutEnergy { get; init; }
    public bool RefillGameModeEnergy { get; init; }

    public readonly record struct CurrencyReward(CurrencyType Currency, int Amount);
    public readonly record struct ItemReward(string ItemID, int Amount);
    public readonly record struct EnergyReward(EnergyType Energy, int Amount);
}

sealed class RewardTable() : ABalancingDataTable<RewardDef>(row => row.RewardID);

/// <summary>
/// A day, or several, of a calendar. The first row of a calendar says how often it repeats (-1: always) and when it runs.
/// </summary>
sealed record LogInCalendarDef
{
    public string CalendarID { get; init; } = "";
    public int NumRepeats { get; init; }
    public int TotalDays { get; init; }
    /// <summary>"1|8|10-12".</summary>
    public string RewardDays { get; init; } = "";
    public string RewardID { get; init; } = "";
    public bool UsePromoTreatment { get; init; }
    /// <summary>As the system writes file times; 0 for no limit.</summary>
    public long StartDate { get; init; }
    public long EndDate { get; init; }
}

sealed class LogInCalendarDefTable : ABalancingDataTable<LogInCalendarDef>;
