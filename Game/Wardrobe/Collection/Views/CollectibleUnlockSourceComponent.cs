using Quorvik.UI;

/// <summary>Shows where a piece comes from.</summary>
sealed class CollectibleUnlockSourceComponent : Component, IInformationView<ICollectible>
{
    public required IReadOnlyDictionary<UnlockSource, SceneObject> ObjectsBySource { get; init; }
    /// <summary>Shown if the required level is reached but the piece is only for members.</summary>
    public IReadOnlyList<SceneObject> SubsOnlyUI { get; init; } = [];

    public void Show(ICollectible collectible)
    {
        bool isForMembers = collectible is ICosmeticDef { SubsOnly: true } cosmetic && cosmetic.IsCosmeticUnlocked(ignoreSubsOnly: true);
        var source = isForMembers ? UnlockSource.Undefined : collectible.UnlockMode;
        foreach (var (of, thing) in ObjectsBySource) thing.Active = of == source;
        foreach (var thing in SubsOnlyUI) thing.Active = isForMembers;
    }
}
