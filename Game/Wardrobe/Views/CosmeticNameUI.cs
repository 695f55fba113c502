using Quorvik.UI;

/// <summary>Shows the name of a piece.</summary>
sealed class CosmeticNameUI(ASmartText nameText) : Component, IInformationView<ICosmeticDef?>
{
    public void Show(ICosmeticDef? cosmetic)
    {
        if (cosmetic != null) nameText.Text = cosmetic.GetLocalisedDisplayName();
    }
}
