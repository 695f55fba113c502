/// <summary>Stalls that come from somewhere; those for members come on top.</summary>
abstract record AStallsAdded
{
    public int StandardStallsAdded { get; init; }
    public int StandardStallsAddedSubs { get; init; }
    public int RehabStallsAdded { get; init; }
    public int RehabStallsAddedSubs { get; init; }
}

/// <summary>Stalls that a player level brings.</summary>
sealed record HorseStallByPlayerLevel : AStallsAdded
{
    public int PlayerLevel { get; init; }
}

sealed class HorseStallByPlayerLevelTable : ABalancingDataTable<HorseStallByPlayerLevel>;

/// <summary>Stalls that can be bought, once.</summary>
sealed record HorseStallPurchaseCost : AStallsAdded
{
    /// <summary>Saved games know it by this.</summary>
    public int ID { get; init; }
    public int MinPlayerLevel { get; init; }
    public CurrencyType CostCurrency { get; init; }
    public int CostAmount { get; init; }
}

abstract class AHorseStallPurchaseCostTable() : ABalancingDataTable<HorseStallPurchaseCost>(row => row.ID.ToString())
{
    public List<HorseStallPurchaseCost> GetStallCosts(CurrencyType costCurrency) => All(row => row.CostCurrency == costCurrency);
}

sealed class HorseStandardStallPurchaseCostTable : AHorseStallPurchaseCostTable;
sealed class HorseRehabStallPurchaseCostTable : AHorseStallPurchaseCostTable;

/// <summary>What the stable hand does for a bond.</summary>
sealed record StableHandXPDef
{
    public int PlayerLevel { get; init; }
    public int BondXPPerMin { get; init; }
}

sealed class StableHandXPTable() : ABalancingDataTable<StableHandXPDef>(row => row.PlayerLevel.ToString())
{
    /// <summary>A level without a row has what the one below has.</summary>
    public StableHandXPDef? GetStableHandXPDefForLevel(int playerLevel) => Reached(playerLevel, row => row.PlayerLevel);
}

/// <summary>How long recovery takes, from a number of owned horses on.</summary>
sealed record RehabTimer
{
    public int TotalHorseCount { get; init; }
    public int TimerSeconds { get; init; }
    public int SubscriberTimerSeconds { get; init; }
}

sealed class RehabTimerTable : ABalancingDataTable<RehabTimer>
{
    public RehabTimer? GetTimerForHorseCount(int totalHorseCount) => Reached(totalHorseCount, row => row.TotalHorseCount);
}
