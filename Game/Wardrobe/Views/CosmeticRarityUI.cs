using Quorvik.UI;

/// <summary>How rare a piece is.</summary>
sealed class CosmeticRarityUI : RarityUI, IInformationView<ACosmeticDef?>
{
    public void Show(ACosmeticDef? cosmetic) => Init(cosmetic?.Rarity ?? Rarity.Default);
}
