using Quorvik.UI;

/// <summary>Hands on only what is of one kind; its views keep what they showed before otherwise.</summary>
abstract class ACollectibleSubtypeComposite<T> : AInformationComposite<T>, IInformationView<ICollectible> where T : class
{
    public void Show(ICollectible collectible)
    {
        if (collectible is T subtype) Show(subtype);
    }

    /// <summary>Those of all kinds have been shown already.</summary>
    protected override bool Takes(IInformationView<T> view) => view is not IInformationView<ICollectible>;
}

sealed class CollectibleAvatarCosmeticComposite : ACollectibleSubtypeComposite<AvatarCosmeticDef>;
sealed class CollectibleHorseCosmeticComposite : ACollectibleSubtypeComposite<HorseCosmeticDef>;
sealed class CollectibleCosmeticComposite : ACollectibleSubtypeComposite<ICosmeticDef>;
sealed class CollectibleTraitComposite : ACollectibleSubtypeComposite<HorseTraitRarityCollectible>;
/// <summary>For what may take a charm.</summary>
sealed class CollectibleGachaModifierLockedCollectibleComposite : ACollectibleSubtypeComposite<IGachaModifierLockedCollectible>;
