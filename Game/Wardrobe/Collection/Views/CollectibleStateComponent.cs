using Quorvik.UI;
using static CollectionManager;

/// <summary>
/// Shows whether the player has the entry, can get it, or can't get it yet. Pieces that are earned by the bond depend on the horse that was
/// shown last.
/// </summary>
sealed class CollectibleStateComponent : Component, IInformationView<ICollectible>, IInformationView<HorseModel>
{
    ICollectible? m_collectable;

    public IReadOnlyList<SceneObject> LockedObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AvailableObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> AcquiredObjects { get; init; } = [];
    /// <summary>Shown instead of the objects for acquired entries if this horse has earned the piece.</summary>
    public IReadOnlyList<SceneObject> EarnedObjects { get; init; } = [];

    public void Show(ICollectible collectible)
    {
        m_collectable = collectible;
        // Things that every player has from the beginning aren't in the book, so there is nothing to show.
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

    /// <summary>An object in several lists is visible if any of them is.</summary>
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
