using Quorvik.UI;

/// <summary>Hands a piece of tack to all views below.</summary>
sealed class HorseCosmeticDefComposite : AInformationComposite<HorseCosmeticDef>;
