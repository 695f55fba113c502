using Quorvik.UI;

/// <summary>Hands a piece of clothing to all views below; null where nothing is worn.</summary>
sealed class AvatarCosmeticDefComposite : AInformationComposite<AvatarCosmeticDef?>;
