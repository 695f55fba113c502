using Quorvik.UI;
using static CollectionManager;

/// <summary>Whether the player has it, can have it, or not yet. What a bond has brought is told of the horse that was shown last.</summary>
sealed class CollectibleStateComponent : Component, IInformationView<ICollectible>, IInformationView<HorseModel>
{
    ICollectible? m_collectable;

    public IReadOnlyList<SceneObject> LockedObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AvailableObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AcquiredObjects { get; init; } = [];
    /// <summary>In place of the acquired ones for what this horse's bond has brought.</summary>
    public IReadOnlyList<SceneObject> EarnedObjects { get; init; } = [];

    public void Show(ICollectible collectible)
    {
        m_collectable = collectible;
        // What every player begins with has no place in the book, and nothing to tell of it.
        if (CollectionManager.Instance.Registry.GetById(collectible.CollectibleId) == null) SwitchOff();
        else ShowState(CollectionManager.Instance.GetState(collectible.CollectibleId));
    }

    public void Show(HorseModel horse)
    {
        if (horse is not PlayerHorseModel own) return;
        if (m_collectable is not HorseCosmeticDef { UnlockSource: UnlockSource.Bonding } cosmetic) return;
        bool hasEarned = own.UnlockedCosmetics.Contains(cosmetic.CosmeticID);
        ShowState(hasEarned ? CollectibleState.Acquired : CollectibleState.Locked);
        if (!hasEarned || EarnedObjects.Count == 0) return;
        Switch(AcquiredObjects, false);
        Switch(EarnedObjects, true);
    }

    void SwitchOff()
    {
        Switch(LockedObjects, false);
        Switch(AvailableObjects, false);
        Switch(AcquiredObjects, false);
        Switch(EarnedObjects, false);
    }

    void ShowState(CollectibleState state)
    {
        Switch(EarnedObjects, false);
        ShowState(state, LockedObjects, AvailableObjects, AcquiredObjects);
    }

    /// <summary>What stands in several lists is on when any of them is.</summary>
    public static void ShowState(CollectibleState state, IReadOnlyList<SceneObject> locked, IReadOnlyList<SceneObject> available,
        IReadOnlyList<SceneObject> acquired)
    {
        Switch(locked, false);
        Switch(available, false);
        Switch(acquired, false);
        Switch(state switch { CollectibleState.Locked => locked, CollectibleState.Available => available, _ => acquired }, true);
    }

    static void Switch(IReadOnlyList<SceneObject> things, bool isOn)
    {
        foreach (var thing in things) thing.Active = isOn;
    }
}
