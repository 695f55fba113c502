/// <summary>Something that the player collects by riding through it.</summary>
sealed class PickupItem : Component, IStaticProximityObject
{
    public enum PickupItemType { InventoryItem, SpeedBoost, FreezeTimer }

    public PickupItemType PickupType { get; init; }
    /// <summary>The item that is added to the inventory; empty for a power-up, which works at once.</summary>
    public string ItemID { get; init; } = "";
    public int Quantity { get; init; } = 1;

    public Vector3 WorldPosition => Transform.Position;

    /// <summary>True for a pickup that stops the clock if there is no countdown.</summary>
    bool IsOutOfPlace => PickupType == PickupItemType.FreezeTimer
        && GameplaySystemsManager.GetSystem<TimeTrialToyManager>()?.CurrentTrialType != TimeTrialManager.TimeTrialTypes.Countdown;

    protected override void OnCreate()
    {
        if (IsOutOfPlace) Owner.Destroy();
    }

    protected override void OnStart()
    {
        if (this) ProximityManager.Instance.RegisterProximityObject(this);
    }

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
