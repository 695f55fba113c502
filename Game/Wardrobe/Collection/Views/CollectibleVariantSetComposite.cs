using Quorvik.UI;

/// <summary>Passes an entry with all its variants to all views below it.</summary>
sealed class CollectibleVariantSetComposite : AInformationComposite<CollectibleVariantSet>;
