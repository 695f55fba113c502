using Quorvik.UI;

/// <summary>Passes an entry of the collection book to all views below it.</summary>
sealed class CollectibleComposite : AInformationComposite<ICollectible>;
