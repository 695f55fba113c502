using Quorvik.UI;

/// <summary>Passes a charm to all views below it.</summary>
sealed class GachaModifierComposite : AInformationComposite<GachaModifier>;
