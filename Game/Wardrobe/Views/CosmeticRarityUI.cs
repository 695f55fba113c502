using Quorvik.UI;

/// <summary>Shows the rarity of a piece.</summary>
sealed class CosmeticRarityUI : RarityUI, IInformationView<ICosmeticDef?>
{
    public void Show(ICosmeticDef? cosmetic) => Init(cosmetic?.Rarity ?? Rarity.Default);
}
