using Quorvik.UI;

/// <summary>The root of all that shows one horse.</summary>
sealed class HorseModelComposite : AInformationComposite<HorseModel>;
