using Quorvik.UI;

/// <summary>The root of all that shows one trait of a horse.</summary>
sealed class HorseTraitComposite : AInformationComposite<HorseModel.HorseTraitState>;
