using Quorvik.Core;

/// <summary>Will let horse and rider grow together.</summary>
sealed class BondingManager : SceneSingleton<BondingManager>, ISingletonInitialiser<BalancingManager>
{
    /// <summary>A level of the bond with a horse.</summary>
    public readonly record struct SelectedHorseBondLevelData(PlayerHorseModel HorseModel, BondLevelDef BondLevelDef);

    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);

    /// <summary>Also when there is no horse.</summary>
    public static bool ReachMaxXPForLevel(PlayerHorseModel? horse) => true;

    /// <summary>Draws the gift that lifts the bond to its next level; none where there is no further one.</summary>
    public static void ChooseNewLevelUpCost(PlayerHorseModel horse)
    {
        var cost = BalancingManager.Get<HorseBondLevelUpCostTable>().Draw(horse.BondLevel + 1);
        (horse.BondLevelUpCostItemID, horse.BondLevelUpCostAmount) = (cost?.ItemID ?? "", cost?.Amount ?? 0);
    }

    /// <summary>There are labels or borders that the player hasn't seen yet.</summary>
    public bool ShowNewAnyBadge(PlayerHorseModel horse) => false;

    /// <summary>Returns how much was given.</summary>
    public int GrantBondExp(PlayerHorseModel horse, int bondExp, string source, bool showToast, int qemBalanceOffset) => 0;

    /// <summary>A bond could be closer, with and without the gift that it takes.</summary>
    public bool AnyHorseHasBondToBadgeForLevelUp(out bool anyReadyAndHasItem, out bool anyReadyWithoutItem) =>
        anyReadyAndHasItem = anyReadyWithoutItem = false;

    /// <summary>Close enough to be cared for in a special way.</summary>
    public bool HasCareInteractionsUnlocked(PlayerHorseModel? horse) => false;
}
