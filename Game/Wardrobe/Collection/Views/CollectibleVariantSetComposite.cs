using Quorvik.UI;

/// <summary>Hands an entry of the book, with all its variants, to the views below.</summary>
sealed class CollectibleVariantSetComposite : AInformationComposite<CollectibleVariantSet>;
