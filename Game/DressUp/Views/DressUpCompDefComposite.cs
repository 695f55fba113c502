using Quorvik.UI;

/// <summary>Hands a competition to all views below.</summary>
sealed class DressUpCompDefComposite : AInformationComposite<DressUpCompDef>;
