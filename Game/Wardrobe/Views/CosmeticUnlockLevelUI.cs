using Quorvik.UI;

/// <summary>From which level on a piece can be had.</summary>
sealed class CosmeticUnlockLevelUI(LocaliseSmartText localiseText) : Component, IInformationView<ICosmeticDef?>
{
    public void Show(ICosmeticDef? cosmetic)
    {
        if (cosmetic != null) localiseText.UpdateParameters(cosmetic.PlayerUnlockLevel);
    }
}
