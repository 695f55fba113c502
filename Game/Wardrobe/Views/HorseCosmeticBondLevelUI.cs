using Quorvik.UI;

/// <summary>The bond that a horse gets a piece for.</summary>
sealed class HorseCosmeticBondLevelUI(LocaliseSmartText text) : Component, IInformationView<HorseCosmeticDef?>
{
    public void Show(HorseCosmeticDef? cosmetic)
    {
        if (cosmetic != null) text.UpdateParameters(cosmetic.BondUnlockLevel);
    }
}
