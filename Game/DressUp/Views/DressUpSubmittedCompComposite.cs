using Quorvik.UI;

/// <summary>Hands an entry to all views below.</summary>
sealed class DressUpSubmittedCompComposite : AInformationComposite<DressUpCompsModel.SubmittedDressUpComp>;
