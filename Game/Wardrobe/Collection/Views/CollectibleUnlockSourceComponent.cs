using Quorvik.UI;

/// <summary>Tells where it comes from.</summary>
sealed class CollectibleUnlockSourceComponent : Component, IInformationView<ICollectible>
{
    public required IReadOnlyDictionary<UnlockSource, SceneObject> ObjectsBySource { get; init; }
    /// <summary>Its level is reached, and now it is for members.</summary>
    public IReadOnlyList<SceneObject> SubsOnlyUI { get; init; } = [];

    public void Show(ICollectible collectible)
    {
        bool isForMembers = collectible is ICosmeticDef { SubsOnly: true } cosmetic && cosmetic.IsCosmeticUnlocked(ignoreSubsOnly: true);
        var source = isForMembers ? UnlockSource.Undefined : collectible.UnlockMode;
        foreach (var (of, thing) in ObjectsBySource) thing.Active = of == source;
        foreach (var thing in SubsOnlyUI) thing.Active = isForMembers;
    }
}
