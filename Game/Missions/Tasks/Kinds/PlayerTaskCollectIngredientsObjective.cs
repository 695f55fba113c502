/// <summary>Requires collecting plants and other pickups in the valley.</summary>
sealed class PlayerTaskCollectIngredientsObjective : APlayerTaskMissionObjective
{
    /// <summary>Empty for any item.</summary>
    public string ItemID { get; private set; } = "";

    public override PlayerTaskType GetTaskType() => PlayerTaskType.CollectIngredients;

    public void InitObjective(CollectIngredientsObjective objective) => ItemID = objective.ItemID;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        ItemID = BalancingManager.Get<CollectIngredientsObjectiveTable>().GetObjective(ObjectiveID)?.ItemID ?? "";
        if (IsComplete()) return;
        PickupManager.OnPickupCollected += OnPickupCollected;
        CooldownIngredientManager.Instance.OnIngredientCollected += OnIngredientCollected;
    }

    public override void Cleanup()
    {
        PickupManager.OnPickupCollected -= OnPickupCollected;
        if (CooldownIngredientManager.Exists) CooldownIngredientManager.Instance.OnIngredientCollected -= OnIngredientCollected;
    }

    void OnPickupCollected(PickupItem pickup, int amount, int inventoryIncrease)
    {
        if (pickup.PickupType == PickupItem.PickupItemType.InventoryItem
            && BalancingManager.Get<ItemTable>().Get(pickup.ItemID) is { } item
            && TagManager.IsTagOfType(item.Tag, TagManager.TAG_ENVIRONMENT_INGREDIENT))
            OnIngredientCollected(pickup.ItemID, amount);
    }

    void OnIngredientCollected(string itemID, int amount)
    {
        if (HorseIsValidForTraitTask() && (ItemID.Length == 0 || ItemID == itemID)) IncrementProgress(amount);
    }
}
