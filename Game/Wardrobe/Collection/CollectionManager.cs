using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Keeps the collection book: whatever a player gets for the first time is entered, and stays in it whatever becomes of it. So many
/// entries bring a reward, which the player claims in the book.
/// </summary>
sealed class CollectionManager
    : SceneSingleton<CollectionManager>, ISingletonInitialiser<GameSaveManager, PlayerHorseManager, Inventory>
{
    public enum CollectibleState { Acquired, Available, Locked }

    /// <summary>For the first time.</summary>
    public event Action<ICollectible>? OnCollectibleAcquired;
    public event Action? OnCollectibleSeen;
    public event Action? OnRewardsClaimed;

    public CollectibleRegistry Registry { get; } = new();
    public CollectionCategoriesDatabase CategoriesDatabase { get; init; } = CollectionCategoriesDatabase.All;
    /// <summary>How many entries the book shows, those that are still missing among them.</summary>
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

    /// <summary>All that belongs into the book of this player, with the horse that it came with.</summary>
    public static IEnumerable<(string Id, uint? HorseId)> FindOwned(GameState game)
    {
        foreach (var horse in game.PlayerHorseCollection.OwnedHorses.Values)
            foreach (string id in InherentOf(horse)) yield return (id, (uint)horse.ID);
        IEnumerable<ICosmeticDef> wearables =
            [.. BalancingManager.Get<HorseCosmeticDefTable>().Rows, .. BalancingManager.Get<AvatarCosmeticDefTable>().Rows];
        foreach (var piece in wearables)
            if (game.Inventory.GetItemCount(piece.ItemID) > 0) yield return (piece.CosmeticID, null);
    }

    /// <summary>What has no place in the book is left out of it.</summary>
    /// <param name="horseId">The horse that brought it, where one did.</param>
    public void Acquire(string id, uint? horseId = null)
    {
        if (Registry.GetById(id) is not { } collectible || Model.IsAcquired(id)) return;
        HasUncollectedRewards(out _, out var before);
        Model.Acquire(id, horseId);
        // New players have enough to look at.
        if (!HxTutorialManager.Instance.IsFTUEComplete()) Model.MarkSeen(id);
        RefreshTotalVisible();
        OnCollectibleAcquired?.Invoke(collectible);
        if (!HasUncollectedRewards(out int count, out var after) || count <= before.Count) return;
        if (ToastsOverlay.Exists) ToastsOverlay.Instance.ShowCollectionRewardToast();
        foreach (var step in after)
            if (!before.Contains(step)) HxAnalytics.Progress.Collection.RewardUnlocked(step.CollectiblesRequired);
    }

    /// <summary>Her traits, and all that her coat is made of.</summary>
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
    /// <summary>The player has it, and hasn't looked at it.</summary>
    public bool IsNew(string id) => Model.IsNew(id);
    public bool HasAnyNew() => Model.HasAnyNew();
    public bool TryGetHorseReference(string id, out long horseId) => Model.TryGetHorseReference(id, out horseId);
    /// <summary>Some entries are a surprise.</summary>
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

    /// <summary>All at once.</summary>
    public void MarkSeen(IEnumerable<string> ids)
    {
        bool isAnyNew = false;
        foreach (string id in ids) isAnyNew |= Model.MarkSeen(id);
        if (isAnyNew) OnCollectibleSeen?.Invoke();
    }

    public void MarkAllSeen() => MarkSeen([.. Model.AcquiredIds]);

    public bool HasCollectedReward(int index) => Model.HasCollectedReward(index);

    /// <summary>The book has been filled far enough for a reward.</summary>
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

    /// <summary>Gives nothing.</summary>
    public void MarkRewardsCollected(IEnumerable<int> indices)
    {
        bool isAnyNew = false;
        foreach (int index in indices) isAnyNew |= Model.MarkRewardCollected(index);
        if (isAnyNew) OnRewardsClaimed?.Invoke();
    }

    bool IsClaimable(CollectionRewardTrackDef step) => !HasCollectedReward(step.Index) && TotalAcquired >= step.CollectiblesRequired;

    void OnHorseOwned(PlayerHorseModel horse) => AcquireInherentHorseCollectibles(horse);

    /// <summary>The first of its kind has come.</summary>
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
