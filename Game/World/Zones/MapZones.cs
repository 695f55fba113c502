/// <summary>All regions of a map with their parts.</summary>
sealed class MapZones(ValleyMap map)
{
    /// <summary>An array, as it is searched in every frame.</summary>
    public ParentZone[] Zones { get; } = [.. map.Locations.Select(Describe)];

    static ParentZone Describe(Location location) =>
        new(location.Id, (ushort)location.Bit, [.. location.Parts.Select((part, i) => new SubZone(part, (ushort)(i + 1)))]);
}
