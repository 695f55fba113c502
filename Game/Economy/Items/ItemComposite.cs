using Quorvik.UI;

/// <summary>Passes an item to all views below it, such as icon, name and amount.</summary>
sealed class ItemComposite : AInformationComposite<Item>;
