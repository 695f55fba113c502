/// <summary>Creates the spawn points of animals from the map.</summary>
static class AnimalPoints
{
    /// <summary>
    /// Runs lazily: points are created while the caller enumerates, and a second enumeration would
    /// create new ones with their own links between foxes. The first matching case wins: a swim
    /// path, then a fox, then a group, then a single animal. Group members turn 137 degrees further
    /// one by one, so a heading of 0 gives 0, 137, 274 and 51.
    /// </summary>
    public static IEnumerable<SceneObject> All(ValleyMap map)
    {
        var (animals, foxes) = (DatabaseManager.Instance.AnimalDatabase, new Dictionary<string, List<SharedAnimalSpawnPoint>>());
        foreach (var spot in map.Animals)
        {
            // Keeps the IDs that the table contains, so a spot with a sparrow and a rabbit gives
            // one small and one medium ID.
            string[] OfSize(IReadOnlyDictionary<string, AnimalDatabase.AnimalData> table) => [.. spot.Animals.Where(table.ContainsKey)];
            var (small, medium, large) =
                (OfSize(animals.SmallAnimalDatas), OfSize(animals.MediumAnimalDatas), OfSize(animals.LargeAnimalDatas));
            var zone = map.ZoneOf(spot.Location);
            AnimalSpawnPoint point;
            if (spot.Path.Length > 0)
                point = new FishSpawnPoint { SmallAnimalIDs = small, ZoneId = zone, SwimPath = new(spot.Path, closed: true) };
            else if (spot.Animals[0] == "fox")
            {
                var fox = new SharedAnimalSpawnPoint { MediumAnimalIDs = medium, ZoneId = zone };
                // Foxes are linked by location: the first one there starts the list, and later
                // ones find it and join.
                Share(fox, foxes.TryGetValue(spot.Location, out var others) ? others : foxes[spot.Location] = []);
                point = fox;
            }
            else if (LivesInGroup(animals, spot))
                point = new MultiAnimalSpawnPoint
                {
                    SmallAnimalIDs = small, MediumAnimalIDs = medium, LargeAnimalIDs = large, ZoneId = zone,
                    SpawnCountRange = new(Math.Min(2, spot.Group.Length), spot.Group.Length),
                    RuntimeSpawnPoints = [.. spot.Group.Select((place, i) =>
                        new AnimalSpawnPoint.SpawnData(place, Angles.Yaw(spot.Heading + i * 137)))],
                };
            else
                point = new() { SmallAnimalIDs = small, MediumAnimalIDs = medium, LargeAnimalIDs = large, ZoneId = zone };
            yield return new(string.Join(" or ", spot.Animals), spot.Position, Angles.Yaw(spot.Heading)) { point };
        }
    }

    /// <summary>True for animals that flee together, and for those that appear in groups.</summary>
    static bool LivesInGroup(AnimalDatabase animals, AnimalSpot spot) => spot.Group.Length > 1
        || animals.All.Any(animal => animal.ID == spot.Animals[0] && animal.Data.FleeSettings.FleeDistance > 0);

    /// <summary>
    /// Links both ways, since each point checks only its own list: when C joins A and B, C gets
    /// both, and both get C.
    /// </summary>
    static void Share(SharedAnimalSpawnPoint point, List<SharedAnimalSpawnPoint> others)
    {
        foreach (var other in others)
        {
            point.SharedPoints.Add(other);
            other.SharedPoints.Add(point);
        }
        // Added after the loop, or the point would be linked to itself.
        others.Add(point);
    }
}
