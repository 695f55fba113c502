using Quorvik.UI;

/// <summary>What a piece is called.</summary>
sealed class CosmeticNameUI(ASmartText nameText) : Component, IInformationView<ACosmeticDef?>
{
    public void Show(ACosmeticDef? cosmetic)
    {
        if (cosmetic != null) nameText.Text = cosmetic.GetLocalisedDisplayName();
    }
}
