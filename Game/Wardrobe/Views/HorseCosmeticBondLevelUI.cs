using Quorvik.UI;

/// <summary>Shows the bond level that a piece needs.</summary>
sealed class HorseCosmeticBondLevelUI(LocaliseSmartText text) : Component, IInformationView<HorseCosmeticDef?>
{
    public void Show(HorseCosmeticDef? cosmetic)
    {
        if (cosmetic != null) text.UpdateParameters(cosmetic.BondUnlockLevel);
    }
}
