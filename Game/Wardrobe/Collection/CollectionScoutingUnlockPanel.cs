using Quorvik.UI;

/// <summary>
/// Shows how to find a horse with this feature: by chance, or with a charm that the player owns, doesn't own, or can't use yet.
/// </summary>
sealed class CollectionScoutingUnlockPanel : Component, IInformationView<ICollectible>
{
    public IReadOnlyList<SceneObject> NormalObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> ImpactLevelTooLowObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> CharmLockedObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> CharmObjects { get; init; } = [];

    public void Show(ICollectible collectible)
    {
        var shown = NormalObjects;
        if (collectible is IGachaModifierLockedCollectible { ModifierID: { Length: > 0 } id }
            && BalancingManager.Get<GachaModifierTable>().Get(id) is { } charm)
            shown = !CollectibleExtensions.AreCharmsUnlocked ? ImpactLevelTooLowObjects : charm.IsUnlocked() ? CharmObjects
                : CharmLockedObjects;
        foreach (var things in (IReadOnlyList<SceneObject>[])[NormalObjects, ImpactLevelTooLowObjects, CharmLockedObjects, CharmObjects])
            foreach (var thing in things) thing.Active = things == shown;
    }

    public static void OpenScoutScreen() => ScoutScreen.Launch(true, new(CloseTriggerOverride: CollectionScreen.Place));
}
