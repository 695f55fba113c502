using Quorvik.UI;

/// <summary>Hands a piece of clothing to all views below.</summary>
sealed class AvatarCosmeticDefComposite : AInformationComposite<AvatarCosmeticDef>;
