using Quorvik.UI;

/// <summary>Hands an entry of the collection book to all views below.</summary>
sealed class CollectibleComposite : AInformationComposite<ICollectible>;
