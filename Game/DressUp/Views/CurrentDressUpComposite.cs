using Quorvik.UI;

/// <summary>Passes an available competition to all views below it.</summary>
sealed class CurrentDressUpComposite : AInformationComposite<DressUpCompManager.CurrentDressUpComp>;
