using Quorvik.UI;

/// <summary>Passes a trait to all views below it.</summary>
sealed class HorseTraitComposite : AInformationComposite<HorseModel.HorseTraitState>;
