using Quorvik.UI;

/// <summary>Shows an item by all the views below it: its picture, its name, how many there are.</summary>
sealed class ItemComposite : AInformationComposite<Item>;
