using Quorvik.Assets;
using Quorvik.UI;

/// <summary>What it is called.</summary>
sealed class CollectibleNameComponent(ASmartText text) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible) => text.Text = collectible.GetLocalisedName();
}

/// <summary>Its picture; traits lie on the ground of their rarity.</summary>
sealed class CollectibleIconComponent(SpriteAsyncImage iconImage, SpriteAsyncImage? bgImage, SceneObject? noneImage)
    : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        var (icon, ground) = FindPictures(collectible);
        iconImage.Owner.Active = icon != null;
        noneImage?.Active = icon == null;
        if (icon != null) iconImage.LoadSprite(icon, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        bgImage?.Owner.Active = ground != null;
        if (ground != null) bgImage?.LoadSprite(ground, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }

    public static (SpriteResourceField? Icon, SpriteResourceField? Ground) FindPictures(ICollectible collectible) => collectible switch
    {
        AHorseGene gene => (HorseVisualSystem.Instance.HorseCoatIconTextureDatabase.GetUISprite(gene.ID), null),
        AvatarCosmeticDef => (AvatarCosmeticManager.Instance.AvatarCosmeticIconTextureDatabase?.GetUISprite(collectible.CollectibleId),
            null),
        HorseCosmeticDef => (HorseCosmeticManager.Instance.HorseCosmeticIconTextureDatabase?.GetUISprite(collectible.CollectibleId), null),
        HorseTraitRarityCollectible trait => (HorseTraitsManager.Instance.IconDatabase.GetTraitIcon(trait.Trait.TraitID),
            HorseTraitsManager.Instance.IconDatabase.GetBackground(trait.Trait.SignatureTrait, trait.Rarity)),
        _ => (null, null),
    };
}

/// <summary>Shows one or the other.</summary>
sealed class CollectibleIsInSetComponent : Component, IInformationView<ICollectible>
{
    public IReadOnlyList<SceneObject> InSetObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> NotInSetObjects { get; init; } = [];

    public void Show(ICollectible collectible)
    {
        bool isInSet = collectible.SetId.Length > 0 && BalancingManager.Get<SetDefTable>().Get(collectible.SetId) != null;
        foreach (var thing in InSetObjects) thing.Active = isInSet;
        foreach (var thing in NotInSetObjects) thing.Active = !isInSet;
    }
}

/// <summary>The closet level from which on horses can have it.</summary>
sealed class CollectibleMinClosetLevelComponent(LocaliseSmartText text) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        if (collectible.MinClosetLevel > 0) text.UpdateParameters(Utils.GetNumberString(collectible.MinClosetLevel));
    }
}

/// <summary>Shows what belongs to one of its kinds: a thing is on when any of the masks that it stands under holds the kind.</summary>
sealed class CollectibleSetActiveForTypeMultipleComponent(params (CollectibleType Type, SceneObject[] Objects)[] objectsByType)
    : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        foreach (var (_, things) in objectsByType)
            foreach (var thing in things) thing.Active = false;
        foreach (var (type, things) in objectsByType)
            if (collectible.CollectibleType.LiesWithin(type))
                foreach (var thing in things) thing.Active = true;
    }
}

/// <summary>Tells where it comes from.</summary>
sealed class CollectibleUnlockSourceComponent : Component, IInformationView<ICollectible>
{
    public required IReadOnlyDictionary<UnlockSource, SceneObject> ObjectsBySource { get; init; }
    /// <summary>Its level is reached, and now it is for members.</summary>
    public IReadOnlyList<SceneObject> SubsOnlyUI { get; init; } = [];

    public void Show(ICollectible collectible)
    {
        bool isForMembers = collectible is ACosmeticDef { SubsOnly: true } cosmetic && cosmetic.IsCosmeticUnlocked(ignoreSubsOnly: true);
        var source = isForMembers ? UnlockSource.Undefined : collectible.UnlockMode;
        foreach (var (of, thing) in ObjectsBySource) thing.Active = of == source;
        foreach (var thing in SubsOnlyUI) thing.Active = isForMembers;
    }
}

/// <summary>Its set, and how much of that the player has.</summary>
sealed class CollectibleSetNameComponent(LocaliseSmartText text, CollectionScrollGrid? scrollGrid)
    : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        bool isInSet = BalancingManager.Get<SetDefTable>().TryGet(collectible.SetId, out var set);
        text.Owner.Active = isInSet;
        if (!isInSet) return;
        var members = collectible.GetCollectiblesInSet(scrollGrid?.CurrentCategory?.CategoryCollectibleTypes ?? CollectibleType.All);
        int acquired = members.Count(static one => CollectionManager.Instance.IsAcquired(one.CollectibleId));
        text.UpdateParameters(Words.Of(set!.DisplayStringKey), Utils.GetNumberString(acquired), Utils.GetNumberString(members.Count));
    }
}

/// <summary>The charm that it takes.</summary>
sealed class CollectibleCharmNameComponent(LocaliseSmartText text) : Component, IInformationView<AHorseGene>
{
    public void Show(AHorseGene gene)
    {
        if (gene.ModifierID.Length > 0 && BalancingManager.Get<GachaModifierTable>().Get(gene.ModifierID) != null)
            text.UpdateParameters(Words.Of($"gacha_modifier.name.{gene.ModifierID}"));
    }
}
