using Quorvik.UI;

/// <summary>Marks an entry with something new.</summary>
sealed class CollectibleVariantSetBadgedComponent(BadgeUI badgeUI) : Component, IInformationView<CollectibleVariantSet>
{
    public void Show(CollectibleVariantSet entry) =>
        badgeUI.UpdateBadge(entry.ShouldBadge ? BadgeContent.NewBadge() : BadgeContent.ClearBadge());
}

/// <summary>How many of its variants the player has; nothing where there is only one.</summary>
sealed class CollectibleVariantSetCounterComponent(SceneObject container, ASmartText counterText)
    : Component, IInformationView<CollectibleVariantSet>
{
    public void Show(CollectibleVariantSet entry)
    {
        container.Active = entry.Count > 1;
        if (entry.Count > 1)
            counterText.Text = $"{Utils.GetNumberString(entry.GetCollectedCount())} / {Utils.GetNumberString(entry.Count)}";
    }
}

/// <summary>Whether the player has all of it, can have some of it, or nothing yet.</summary>
sealed class CollectibleVariantSetStateComponent : Component, IInformationView<CollectibleVariantSet>
{
    public IReadOnlyList<SceneObject> LockedObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AvailableObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AcquiredObjects { get; init; } = [];

    public void Show(CollectibleVariantSet entry) =>
        CollectibleStateComponent.ShowState(entry.State, LockedObjects, AvailableObjects, AcquiredObjects);
}
