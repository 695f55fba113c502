using Quorvik.UI;

/// <summary>
/// Base class of composites that pass on only entries of one type. For other entries, their views keep what they showed before.
/// </summary>
abstract class ACollectibleSubtypeComposite<T> : AInformationComposite<T>, IInformationView<ICollectible> where T : class
{
    public void Show(ICollectible collectible)
    {
        if (collectible is T subtype) Show(subtype);
    }

    /// <summary>Views for all entries are left out, as another composite already updates them.</summary>
    protected override bool Takes(IInformationView<T> view) => view is not IInformationView<ICollectible>;
}

/// <summary>Passes on clothes. This game doesn't use it.</summary>
sealed class CollectibleAvatarCosmeticComposite : ACollectibleSubtypeComposite<AvatarCosmeticDef>;
sealed class CollectibleHorseCosmeticComposite : ACollectibleSubtypeComposite<HorseCosmeticDef>;
sealed class CollectibleCosmeticComposite : ACollectibleSubtypeComposite<ICosmeticDef>;
sealed class CollectibleTraitComposite : ACollectibleSubtypeComposite<HorseTraitRarityCollectible>;
/// <summary>Passes on entries that can need a charm.</summary>
sealed class CollectibleGachaModifierLockedCollectibleComposite : ACollectibleSubtypeComposite<IGachaModifierLockedCollectible>;
