using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Manages the collection book. Everything that the player gets for the first time is added and stays in it, even if it is lost later. At
/// certain numbers of entries there are rewards to claim in the book.
/// </summary>
sealed class CollectionManager
    : SceneSingleton<CollectionManager>, ISingletonInitialiser<GameSaveManager, PlayerHorseManager, Inventory>
{
    public enum CollectibleState { Acquired, Available, Locked }

    /// <summary>Raised when something was acquired for the first time.</summary>
    public event Action<ICollectible>? OnCollectibleAcquired;
    public event Action? OnCollectibleSeen;
    public event Action? OnRewardsClaimed;

    public CollectibleRegistry Registry { get; } = new();
    public CollectionCategoriesDatabase CategoriesDatabase { get; init; } = CollectionCategoriesDatabase.All;
    /// <summary>The number of entries that the book shows, including those that the player doesn't have yet.</summary>
    public int TotalVisible { get; private set; }
    public int TotalAcquired => Model.AcquiredIds.Count;
    static CollectionModel Model => GameState.Instance.Collection;
    static IReadOnlyList<CollectionRewardTrackDef> Steps => BalancingManager.Get<CollectionRewardTrackTable>().Rows;

    public Task<bool> Initialise(GameSaveManager save, PlayerHorseManager horses, Inventory inventory)
    {
        Registry.BuildIndices(CategoriesDatabase);
        foreach (var (id, horseId) in FindOwned(GameState.Instance)) Acquire(id, horseId);
        RefreshTotalVisible();
        inventory.OnItemCountChanged += OnInventoryItemCountChanged;
        horses.OnHorseAdded += OnHorseOwned;
        if (Driver.IsOn) CollectionCommands.Add();
        Log.Info(LogID.BOOT, "Initialise CollectionManager finished");
        return Task.FromResult(true);
    }

    /// <summary>Returns everything that this player owns and that belongs in the book, with the horse that brought it.</summary>
    public static IEnumerable<(string Id, uint? HorseId)> FindOwned(GameState game)
    {
        foreach (var horse in game.PlayerHorseCollection.OwnedHorses.Values)
            foreach (string id in InherentOf(horse)) yield return (id, (uint)horse.ID);
        IEnumerable<ICosmeticDef> wearables =
            [.. BalancingManager.Get<HorseCosmeticDefTable>().Rows, .. BalancingManager.Get<AvatarCosmeticDefTable>().Rows];
        foreach (var piece in wearables)
            if (game.Inventory.GetItemCount(piece.ItemID) > 0) yield return (piece.CosmeticID, null);
    }

    /// <summary>Adds an entry. Things that don't belong in the book are ignored.</summary>
    /// <param name="horseId">The horse that brought it; null if there was none.</param>
    public void Acquire(string id, uint? horseId = null)
    {
        if (Registry.GetById(id) is not { } collectible || Model.IsAcquired(id)) return;
        HasUncollectedRewards(out _, out var before);
        Model.Acquire(id, horseId);
        // During the tutorial nothing is marked as new, as there is enough to look at.
        if (!HxTutorialManager.Instance.IsFTUEComplete()) Model.MarkSeen(id);
        RefreshTotalVisible();
        OnCollectibleAcquired?.Invoke(collectible);
        if (!HasUncollectedRewards(out int count, out var after) || count <= before.Count) return;
        if (ToastsOverlay.Exists) ToastsOverlay.Instance.ShowCollectionRewardToast();
        foreach (var step in after)
            if (!before.Contains(step)) HxAnalytics.Progress.Collection.RewardUnlocked(step.CollectiblesRequired);
    }

    /// <summary>Adds the traits and coat genes of a horse.</summary>
    public void AcquireInherentHorseCollectibles(PlayerHorseModel horse)
    {
        foreach (string id in InherentOf(horse)) Acquire(id, (uint)horse.ID);
    }

    public CollectibleState GetState(string id)
    {
        if (IsAcquired(id)) return CollectibleState.Acquired;
        if (Registry.GetById(id) is { } collectible) return collectible.IsLocked() ? CollectibleState.Locked : CollectibleState.Available;
        Log.Error(LogID.COLLECTION, "Unable to find registry entry for collectible with ID = {0}", id);
        return CollectibleState.Locked;
    }

    public bool IsAcquired(string id) => Model.IsAcquired(id);
    public bool IsSeen(string id) => Model.IsSeen(id);
    /// <summary>True if the player has this entry but hasn't looked at it yet.</summary>
    public bool IsNew(string id) => Model.IsNew(id);
    public bool HasAnyNew() => Model.HasAnyNew();
    public bool TryGetHorseReference(string id, out long horseId) => Model.TryGetHorseReference(id, out horseId);
    /// <summary>True if the book shows this entry. Some entries are hidden until the player has them.</summary>
    public bool IsShown(ICollectible one) => one.Visibility == CollectibleVisibility.AlwaysShow || IsAcquired(one.CollectibleId);

    public IEnumerable<ICollectible> GetNewCollectibles()
    {
        foreach (string id in Model.AcquiredIds)
            if (!IsSeen(id) && Registry.GetById(id) is { } collectible) yield return collectible;
    }

    public void MarkSeen(string id)
    {
        if (Model.MarkSeen(id)) OnCollectibleSeen?.Invoke();
    }

    /// <summary>Marks several entries as seen and raises the event only once.</summary>
    public void MarkSeen(IEnumerable<string> ids)
    {
        bool isAnyNew = false;
        foreach (string id in ids) isAnyNew |= Model.MarkSeen(id);
        if (isAnyNew) OnCollectibleSeen?.Invoke();
    }

    public void MarkAllSeen() => MarkSeen([.. Model.AcquiredIds]);

    public bool HasCollectedReward(int index) => Model.HasCollectedReward(index);

    /// <summary>True if there is a reward to claim.</summary>
    public bool HasUncollectedRewards()
    {
        foreach (var step in Steps)
            if (IsClaimable(step)) return true;
        return false;
    }

    public bool HasUncollectedRewards(out int count, out List<CollectionRewardTrackDef> rows)
    {
        rows = [.. Steps.Where(IsClaimable)];
        return (count = rows.Count) > 0;
    }

    /// <summary>Only marks the rewards as claimed; doesn't give them.</summary>
    public void MarkRewardsCollected(IEnumerable<int> indices)
    {
        bool isAnyNew = false;
        foreach (int index in indices) isAnyNew |= Model.MarkRewardCollected(index);
        if (isAnyNew) OnRewardsClaimed?.Invoke();
    }

    bool IsClaimable(CollectionRewardTrackDef step) => !HasCollectedReward(step.Index) && TotalAcquired >= step.CollectiblesRequired;

    void OnHorseOwned(PlayerHorseModel horse) => AcquireInherentHorseCollectibles(horse);

    /// <summary>Adds an item to the book when the player gets the first one.</summary>
    void OnInventoryItemCountChanged(string itemID, int increment, int newAmount)
    {
        if (increment <= 0 || newAmount != 1) return;
        if (BalancingManager.Get<HorseCosmeticDefTable>().GetCosmeticDefForItem(itemID) is { } tack) Acquire(tack.CosmeticID);
        if (BalancingManager.Get<AvatarCosmeticDefTable>().GetCosmeticDefForItem(itemID) is { } clothes) Acquire(clothes.CosmeticID);
    }

    void RefreshTotalVisible() => TotalVisible =
        Registry.AlwaysVisibleCount + Registry.GetHiddenIfNotAcquired().Count(one => IsAcquired(one.CollectibleId));

    static IEnumerable<string> InherentOf(PlayerHorseModel horse)
    {
        foreach (var trait in horse.Traits)
            yield return HorseTraitRarityCollectible.IdOf(trait.TraitID, trait.SignatureTrait, trait.TraitRarity);
        var coat = horse.Visuals;
        foreach (string gene in (string[])
        [
            coat.ColourID, coat.DilutionID, coat.PatternID, coat.FaceMarkingID,
            coat.LegMarkingFrontLeftID, coat.LegMarkingFrontRightID, coat.LegMarkingRearLeftID, coat.LegMarkingRearRightID,
            coat.BlondeID, coat.SootyID, coat.GreyPercentageID,
        ])
            if (gene.Length > 0) yield return gene;
    }
}
