using Quorvik.UI;

/// <summary>Passes a piece of clothing to all views below it; null if the slot is empty.</summary>
sealed class AvatarCosmeticDefComposite : AInformationComposite<AvatarCosmeticDef?>;
