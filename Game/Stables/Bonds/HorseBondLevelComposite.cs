using Quorvik.UI;
using static BondingManager;

/// <summary>The root of all that shows one level of the bond with one horse.</summary>
sealed class HorseBondLevelComposite : AInformationComposite<SelectedHorseBondLevelData>;

/// <summary>Where a level stands, seen from the horse's own.</summary>
static class BondLevels
{
    public static bool IsReached(this SelectedHorseBondLevelData data) => data.HorseModel.BondLevel >= data.BondLevelDef.Level;
    public static bool IsTarget(this SelectedHorseBondLevelData data) => data.HorseModel.BondLevel + 1 == data.BondLevelDef.Level;
}
