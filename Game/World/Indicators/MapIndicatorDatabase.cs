/// <summary>The signs of a map: a method that builds one, for each type of thing.</summary>
sealed class MapIndicatorDatabase(IReadOnlyDictionary<MapIndicatorType, Func<MapIndicatorUI>> indicators)
{
    /// <summary>Null when there is none.</summary>
    public Func<MapIndicatorUI>? GetIndicatorTemplate(MapIndicatorType type) => indicators.GetValueOrDefault(type);
}
