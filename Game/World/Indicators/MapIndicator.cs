/// <summary>An object on a map, and its indicator.</summary>
sealed class MapIndicator(IMapProximityObject target)
{
    public IMapProximityObject Target { get; } = target;
    /// <summary>True if the object is within the visible area of the map.</summary>
    public bool OnScreen { get; set; }
    /// <summary>Null if this map has no indicator for this type of object.</summary>
    public MapIndicatorUI? IndicatorUI { get; set; }
    public Vector3 Position => Target.WorldPosition;
}
