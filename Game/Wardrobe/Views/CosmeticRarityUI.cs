using Quorvik.UI;

/// <summary>How rare a piece is.</summary>
sealed class CosmeticRarityUI : RarityUI, IInformationView<ICosmeticDef?>
{
    public void Show(ICosmeticDef? cosmetic) => Init(cosmetic?.Rarity ?? Rarity.Default);
}
