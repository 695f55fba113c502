/// <summary>One thing that a map shows, and its sign.</summary>
sealed class MapIndicator(IMapProximityObject target)
{
    public IMapProximityObject Target { get; } = target;
    /// <summary>Within what the map shows.</summary>
    public bool OnScreen { get; set; }
    /// <summary>Null when the map has no sign for such things.</summary>
    public MapIndicatorUI? IndicatorUI { get; set; }
    public Vector3 Position => Target.WorldPosition;
}
