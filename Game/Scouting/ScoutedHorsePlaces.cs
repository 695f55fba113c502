using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Chooses where scouted horses appear: near each other, but not too close to the player.</summary>
static class ScoutedHorsePlaces
{
    /// <summary>Radius around the player, in metres, in which no scouted horses appear.</summary>
    const float NoSpawnAroundPlayerRadius = 50;

    /// <summary>
    /// Radius in metres around the places where characters of the story wait for the player. If other zones have enough room, no horses
    /// appear there: the player would find them while riding up to the character, and the film would interrupt that.
    /// </summary>
    const float AroundTalkRadius = 45;

    /// <summary>Distance in metres between scouted horses.</summary>
    static readonly FloatRange s_otherSpawnsProximityRange = new(40, 200);

    /// <summary>Returns the spawn zones of a random unlocked region, in random order; empty if there are none.</summary>
    public static List<HorseSpawnZone> FindCandidates()
    {
        if (!ZoneManager.Exists) return [];
        var player = PlayerUtils.GetCurrentPosition();
        foreach (var location in ZoneManager.Instance.GetZonesShuffled())
        {
            List<HorseSpawnZone> usable = [.. SpawnPointManager.Instance.HorseSpawnPoints.Where(zone =>
                (zone.ZoneId.ZoneMask & location.ZoneID) != 0
                && (player == null || Vector3.Distance(zone.Transform.Position, player.Value) >= NoSpawnAroundPlayerRadius))];
            if (usable.Count == 0) continue;
            usable.Shuffle();
            return usable;
        }
        Log.Error(LogID.SCOUTING, "No Valid spawnpoints selected");
        return [];
    }

    /// <summary>Returns a spawn zone for each horse. The same zone can be returned several times.</summary>
    public static List<HorseSpawnZone> PopulateSpawnPoints(List<HorseSpawnZone> candidates, int count)
    {
        List<PointOfInterest> talks = [.. BalancingManager.Get<TalkObjectiveTable>().Rows.Select(static talk => talk.PointOfInterestID)
            .Distinct().SelectMany(static id => PointOfInterestManager.Instance.GetPointOfInterestInstances(id) ?? [])];
        var undisturbed = candidates.FindAll(zone => !talks.Exists(talk =>
            Vector3.Distance(zone.Transform.Position, talk.Transform.Position) < AroundTalkRadius));
        if (undisturbed.Sum(static zone => zone.MaxSpawnCount) >= count) candidates = undisturbed;

        var chosen = new List<HorseSpawnZone>(count);
        int room = candidates.Sum(static zone => zone.MaxSpawnCount);
        while (candidates.Count > 0 && chosen.Count < count)
        {
            // Prefers a zone near one of those already chosen. A zone that isn't yet can become so later, so it stays a candidate. If
            // all are too far away, any will do.
            int next = candidates.FindIndex(zone => chosen.Exists(other => IsNeighbour(other, zone)));
            var zone = candidates[Math.Max(0, next)];
            candidates.FastEraseAt(Math.Max(0, next));
            room -= zone.MaxSpawnCount;
            // Takes at least as many horses as the remaining zones have no room for.
            int least = Math.Clamp(count - chosen.Count - room, zone.MinSpawnCount, zone.MaxSpawnCount);
            int horses = new IntRange(least, zone.MaxSpawnCount).Random;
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
