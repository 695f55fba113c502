using Quorvik.UI;

/// <summary>Hands a competition that is on offer to all views below.</summary>
sealed class CurrentDressUpComposite : AInformationComposite<DressUpCompManager.CurrentDressUpComp>;
