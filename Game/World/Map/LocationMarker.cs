/// <summary>The name of a region on the large map.</summary>
sealed class LocationMarker : Component, IStaticProximityObject, IMapProximityObject
{
    public required string LocationId { get; init; }
    /// <summary>How the region is unlocked.</summary>
    public UnlocksManager.LockType LockType { get; init; }
    public Vector3 WorldPosition => Transform.Position;
    public MapIndicatorType IndicatorType => MapIndicatorType.Zone;

    protected override void OnStart() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
