using Quorvik.UI;

/// <summary>Hands a piece of tack to all views below; null where nothing is worn.</summary>
sealed class HorseCosmeticDefComposite : AInformationComposite<HorseCosmeticDef?>;
