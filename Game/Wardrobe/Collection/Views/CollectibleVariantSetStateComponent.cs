using Quorvik.UI;

/// <summary>Whether the player has all of it, can have some of it, or nothing yet.</summary>
sealed class CollectibleVariantSetStateComponent : Component, IInformationView<CollectibleVariantSet>
{
    public IReadOnlyList<SceneObject> LockedObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AvailableObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AcquiredObjects { get; init; } = [];

    public void Show(CollectibleVariantSet entry) =>
        CollectibleStateComponent.ShowState(entry.State, LockedObjects, AvailableObjects, AcquiredObjects);
}
