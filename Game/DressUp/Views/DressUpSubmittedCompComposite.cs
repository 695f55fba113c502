using Quorvik.UI;

/// <summary>Passes an entry to all views below it.</summary>
sealed class DressUpSubmittedCompComposite : AInformationComposite<DressUpCompsModel.SubmittedDressUpComp>;
