using Quorvik.Core;

/// <summary>Tells which zone a place belongs to, which locations are open, and what lies about in them.</summary>
[Order(-100)]
sealed class ZoneManager : SceneSingleton<ZoneManager>
{
    /// <summary>Where the baked meshes lie; the first also knows the parts of locations, and fades at their borders.</summary>
    public const string SpecificZones = "Valley/SpecificZones", DefaultZones = "Valley/DefaultZones";

    const float LeastWeight = 0.5f;

    ZoneMesh m_specificZones = null!, m_defaultZones = null!;
    Dictionary<uint, ZoneItemGachaTable>? m_zoneItemGachaTables;

    /// <summary>The zone of a place, and how much its looks count there, from 0 to 1.</summary>
    public readonly record struct BakedPointData(ZoneId ZoneId, float VolumeWeight);

    /// <summary>The locations that the player has unlocked are known anew.</summary>
    public event Action? OnUnlockedLocationsRefreshed;

    public MapZones ZonesCollection { get; } = new(ValleyMap.Current);
    public int TotalZones => ZonesCollection.Zones.Length;
    /// <summary>For places that no zone covers.</summary>
    public ZoneId DefaultZoneId { get; init; } = new(1);

    /// <summary>By the mask of the location; the design tables must be there.</summary>
    public IReadOnlyDictionary<uint, ZoneItemGachaTable> ZoneItemGachaTables =>
        m_zoneItemGachaTables ??= PopulateZoneItemGachaTables();

    /// <summary>0 for a location that there is not.</summary>
    public uint GetLocationMask(string locationID)
    {
        foreach (var zone in ZonesCollection.Zones)
            if (zone.Name == locationID) return zone.ZoneID;
        return 0;
    }

    public string? GetLocationID(ZoneId zoneId)
    {
        foreach (var zone in ZonesCollection.Zones)
            if (zone.ZoneID == zoneId.ParentZoneId) return zone.Name;
        return null;
    }

    /// <summary>Height does not count.</summary>
    public ZoneId GetZoneIdAtPosition(Vector3 position)
    {
        if (m_specificZones.TryFindContainingTriangle(position, out var data) && data.VolumeWeight >= LeastWeight) return data.ZoneId;
        return m_defaultZones.TryFindContainingTriangle(position, out data) ? data.ZoneId : DefaultZoneId;
    }

    /// <summary>Also tells how far the zone's looks have faded.</summary>
    public BakedPointData GetZoneDataAtPosition(Vector3 position)
    {
        if (m_specificZones.TryFindContainingTriangle(position, out var data)) return data;
        return new(m_defaultZones.TryFindContainingTriangle(position, out data) ? data.ZoneId : DefaultZoneId, 0);
    }

    /// <summary>Only those that the player has unlocked.</summary>
    public List<ParentZone> GetZonesShuffled()
    {
        var zones = ZonesCollection.Zones.Where(zone => UnlocksManager.Instance.IsLocationUnlocked(zone.Name)).ToList();
        zones.Shuffle();
        return zones;
    }

    /// <summary>Reads both meshes as they were baked last.</summary>
    public void RebuildBakedZoneMeshBVH()
    {
        m_specificZones = ZoneMesh.Load(SpecificZones);
        m_defaultZones = ZoneMesh.Load(DefaultZones);
    }

    protected override void OnCreate()
    {
        RebuildBakedZoneMeshBVH();
        base.OnCreate();
        Run(RefreshUnlockedLocationsMask);
    }

    async Task RefreshUnlockedLocationsMask(CancellationToken stop)
    {
        await Loop.Until(static () => UnlocksManager.Exists && UnlocksManager.Instance.IsInitialised, stop);
        UnlocksManager.Instance.BuildUnlockedLocationsMask(this);
        OnUnlockedLocationsRefreshed?.Invoke();
    }

    Dictionary<uint, ZoneItemGachaTable> PopulateZoneItemGachaTables() => BalancingManager.Get<ItemPickupGachaTable>().Rows
        .GroupBy(row => GetLocationMask(row.ZoneName)).ToDictionary(rows => rows.Key, rows => new ZoneItemGachaTable(rows));
}
