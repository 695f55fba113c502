using Quorvik.Core.Logging;

/// <summary>A place beside a trail where a pickup can appear.</summary>
sealed class PickupItemSpawnPoint : Component, IStaticProximityObject
{
    public ZoneId ZoneId { get; init; }
    public Vector3 VisibilityTestOffset { get; init; } = new(0, 1.5f, 0);
    public ProximityVisibilityState VisibilityState { get; private set; }

    public Vector3 WorldPosition => Transform.Position;
    ProximityVisibilityTest IProximityObject.VisibilityTest => ProximityVisibilityTest.FrustumAndOcclusion;

    public void OnVisibilityStateChanged(ProximityVisibilityState state) => VisibilityState = state;

    protected override void OnCreate() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnStart()
    {
        if (ZoneId.IsUnset) Log.Error(LogID.GAMEPLAY_SYSTEMS, Owner, "Spawnpoint missing Zone: {0}", Owner.Name);
    }

    protected override void OnDisable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
