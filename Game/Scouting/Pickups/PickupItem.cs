/// <summary>Something that a rider picks up by riding over it.</summary>
sealed class PickupItem : Component, IStaticProximityObject
{
    public enum PickupItemType { InventoryItem, SpeedBoost, FreezeTimer }

    public PickupItemType PickupType { get; init; }
    /// <summary>What comes into the bag; empty for what works at once.</summary>
    public string ItemID { get; init; } = "";
    public int Quantity { get; init; } = 1;

    public Vector3 WorldPosition => Transform.Position;

    /// <summary>Time can be stopped only where it runs out.</summary>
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
