using Quorvik.Core;

/// <summary>Tells which location a place belongs to, and which locations are open.</summary>
[Order(-100)]
sealed class ZoneManager : SceneSingleton<ZoneManager>
{
    /// <summary>Metres from the border of a location within which its neighbour still shows.</summary>
    const float BorderWidth = 60;

    readonly Location[] m_zones = ValleyMap.Current.Locations;

    /// <summary>The locations that the player has unlocked are known anew.</summary>
    public event Action? OnUnlockedLocationsRefreshed;

    public int TotalZones => m_zones.Length;
    public IReadOnlyList<Location> ZonesCollection => m_zones;

    /// <summary>0 for a location that there is not.</summary>
    public uint GetLocationMask(string locationID) => Array.Find(m_zones, zone => zone.Id == locationID)?.Bit ?? 0;

    public string? GetLocationID(ZoneId zoneId) => Array.Find(m_zones, zone => zone.Bit == zoneId.ParentZoneId)?.Id;

    /// <summary>Height does not count.</summary>
    public ZoneId GetZoneIdAtPosition(Vector3 position) => GetZoneDataAtPosition(position).ZoneId;

    /// <summary>Also how strongly the look of the location applies: 0 at its border, 1 further in.</summary>
    public (ZoneId ZoneId, float VolumeWeight) GetZoneDataAtPosition(Vector3 position)
    {
        var (nearest, next) = (0, -1);
        for (int i = 1; i < m_zones.Length; i++)
            if (Distance(i, position) < Distance(nearest, position)) (nearest, next) = (i, nearest);
            else if (next < 0 || Distance(i, position) < Distance(next, position)) next = i;
        float toBorder = (Distance(next, position) - Distance(nearest, position)) / 2;
        return (new(m_zones[nearest].Bit), Math.Clamp(toBorder / BorderWidth, 0, 1));
    }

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

    float Distance(int zone, Vector3 position)
    {
        var centre = m_zones[zone].Centre;
        return Vector2.Distance(new(centre.X, centre.Z), new(position.X, position.Z));
    }
}
