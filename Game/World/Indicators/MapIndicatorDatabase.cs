/// <summary>The indicators of a map: for each type, a method that builds one.</summary>
sealed class MapIndicatorDatabase(IReadOnlyDictionary<MapIndicatorType, Func<MapIndicatorUI>> indicators)
{
    /// <summary>Returns null if there is none.</summary>
    public Func<MapIndicatorUI>? GetIndicatorTemplate(MapIndicatorType type) => indicators.GetValueOrDefault(type);
}
