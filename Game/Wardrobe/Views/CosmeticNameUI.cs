using Quorvik.UI;

/// <summary>What a piece is called.</summary>
sealed class CosmeticNameUI(ASmartText nameText) : Component, IInformationView<ICosmeticDef?>
{
    public void Show(ICosmeticDef? cosmetic)
    {
        if (cosmetic != null) nameText.Text = cosmetic.GetLocalisedDisplayName();
    }
}
