using Quorvik.UI;
using static BondingManager;

/// <summary>Passes a bond level of a horse to all views below it.</summary>
sealed class HorseBondLevelComposite : AInformationComposite<SelectedHorseBondLevelData>;

/// <summary>Compares a level with the horse's current bond level.</summary>
static class BondLevels
{
    public static bool IsReached(this SelectedHorseBondLevelData data) => data.HorseModel.BondLevel >= data.BondLevelDef.Level;
    public static bool IsTarget(this SelectedHorseBondLevelData data) => data.HorseModel.BondLevel + 1 == data.BondLevelDef.Level;
}
