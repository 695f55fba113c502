using Quorvik.UI;

/// <summary>The root of all that shows one charm.</summary>
sealed class GachaModifierComposite : AInformationComposite<GachaModifier>;
