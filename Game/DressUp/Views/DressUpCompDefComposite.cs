using Quorvik.UI;

/// <summary>Passes a competition to all views below it.</summary>
sealed class DressUpCompDefComposite : AInformationComposite<DressUpCompDef>;
