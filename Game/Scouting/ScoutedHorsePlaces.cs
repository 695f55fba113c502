using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Chooses where scouted horses appear: near each other, but not too close to the player.</summary>
static class ScoutedHorsePlaces
{
    /// <summary>Radius around the player, in metres, in which no scouted horses appear.</summary>
    const float NoSpawnAroundPlayerRadius = 50;

    /// <summary>Distance in metres between scouted horses.</summary>
    static readonly FloatRange s_otherSpawnsProximityRange = new(50, 450);

    /// <summary>
    /// Returns the spawn zones of a random unlocked region, in random order, without those near the player; empty if there are none.
    /// </summary>
    public static List<HorseSpawnZone> FindCandidates()
    {
        var candidates = new List<HorseSpawnZone>();
        if (ZoneManager.Exists)
            foreach (var location in ZoneManager.Instance.GetZonesShuffled())
            {
                candidates.AddRange(SpawnPointManager.Instance.HorseSpawnPoints.Where(zone =>
                    (zone.ZoneId.ZoneMask & location.ZoneID) != 0 && zone.MaxSpawnCount > 0));
                if (candidates.Count > 0) break;
            }
        if (PlayerUtils.GetCurrentPosition() is { } player)
            candidates.RemoveAll(zone => Vector3.Distance(zone.Transform.Position, player) < NoSpawnAroundPlayerRadius);
        candidates.Shuffle();
        if (candidates.Count == 0) Log.Error(LogID.SCOUTING, "No Valid spawnpoints selected");
        return candidates;
    }

    /// <summary>Returns a spawn zone for each horse. The same zone can be returned several times.</summary>
    public static List<HorseSpawnZone> PopulateSpawnPoints(List<HorseSpawnZone> candidates, int count)
    {
        var chosen = new List<HorseSpawnZone>(count);
        foreach (var zone in candidates)
        {
            if (chosen.Count > 0 && !chosen.Exists(other => IsNeighbour(other, zone))) continue;
            int horses = new IntRange(zone.MinSpawnCount, zone.MaxSpawnCount).Random;
            for (; horses > 0 && chosen.Count < count; horses--) chosen.Add(zone);
        }
        if (chosen.Count == count) return chosen;
        Log.Warning(LogID.SCOUTING, "Only found {0} spawn locations to spawn {1} horses", chosen.Count, count);
        while (chosen.Count < count) chosen.Add(chosen[0]);
        return chosen;
    }

    static bool IsNeighbour(HorseSpawnZone one, HorseSpawnZone other)
    {
        float distance = Vector3.Distance(one.Transform.Position, other.Transform.Position);
        return s_otherSpawnsProximityRange.Min <= distance && distance <= s_otherSpawnsProximityRange.Max;
    }
}
