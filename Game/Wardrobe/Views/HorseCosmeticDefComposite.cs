using Quorvik.UI;

/// <summary>Passes a piece of tack to all views below it; null if the slot is empty.</summary>
sealed class HorseCosmeticDefComposite : AInformationComposite<HorseCosmeticDef?>;
