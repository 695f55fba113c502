using Quorvik.Core;

/// <summary>Tells which location a place belongs to, which locations are open, and what lies about in them.</summary>
[Order(-100)]
sealed class ZoneManager : SceneSingleton<ZoneManager>
{
    readonly Location[] m_zones = ValleyMap.Current.Locations;
    Dictionary<uint, ZoneItemGachaTable>? m_zoneItemGachaTables;

    /// <summary>The locations that the player has unlocked are known anew.</summary>
    public event Action? OnUnlockedLocationsRefreshed;

    public IReadOnlyList<Location> ZonesCollection => m_zones;

    /// <summary>By the mask of the location; the design tables must be there.</summary>
    public IReadOnlyDictionary<uint, ZoneItemGachaTable> ZoneItemGachaTables =>
        m_zoneItemGachaTables ??= BalancingManager.Get<ItemPickupGachaTable>().Rows
        .GroupBy(row => GetLocationMask(row.ZoneName)).ToDictionary(rows => rows.Key, rows => new ZoneItemGachaTable(rows));

    /// <summary>0 for a location that there is not.</summary>
    public uint GetLocationMask(string locationID) => ValleyMap.Current.ZoneOf(locationID).ZoneMask;

    public string? GetLocationID(ZoneId zoneId)
    {
        foreach (var zone in m_zones)
            if (zone.Bit == zoneId.ParentZoneId) return zone.Id;
        return null;
    }

    /// <summary>Height does not count.</summary>
    public ZoneId GetZoneIdAtPosition(Vector3 position) => new(ValleyMap.Current.LocationAt(position).Bit);

    /// <summary>Only those that the player has unlocked.</summary>
    public List<Location> GetZonesShuffled()
    {
        var zones = m_zones.Where(zone => UnlocksManager.Instance.IsLocationUnlocked(zone.Id)).ToList();
        zones.Shuffle();
        return zones;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Run(RefreshUnlockedLocationsMask);
    }

    async Task RefreshUnlockedLocationsMask(CancellationToken stop)
    {
        await Loop.Until(static () => UnlocksManager.Exists && UnlocksManager.Instance.IsInitialised, stop);
        UnlocksManager.Instance.BuildUnlockedLocationsMask(this);
        OnUnlockedLocationsRefreshed?.Invoke();
    }
}
