using Quorvik.UI;

/// <summary>Shows the level that a piece needs.</summary>
sealed class CosmeticUnlockLevelUI(LocaliseSmartText localiseText) : Component, IInformationView<ICosmeticDef?>
{
    public void Show(ICosmeticDef? cosmetic)
    {
        if (cosmetic != null) localiseText.UpdateParameters(cosmetic.PlayerUnlockLevel);
    }
}
