using Quorvik.UI;

/// <summary>Shows whether the player has all variants, can get some of them, or can't get any yet.</summary>
sealed class CollectibleVariantSetStateComponent : Component, IInformationView<CollectibleVariantSet>
{
    public IReadOnlyList<SceneObject> LockedObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AvailableObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AcquiredObjects { get; init; } = [];

    public void Show(CollectibleVariantSet entry) =>
        CollectibleStateComponent.ShowState(entry.State, LockedObjects, AvailableObjects, AcquiredObjects);
}
