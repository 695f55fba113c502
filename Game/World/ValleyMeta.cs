/// <summary>What the valley means to a rider: its locations, and the places to begin at and to travel to.</summary>
static class ValleyMeta
{
    [Scene("ValleyMeta")]
    static void Build(Scene scene)
    {
        var map = ValleyMap.Current;
        scene.Add(new("Zones") { new ZoneManager(), new ZoneBasedVolumeManager() });
        scene.Add(new("Start", map.Start.Position, Angles.Yaw(map.Start.Heading))
        {
            new PlayerSpawnPoint { IsStartingSpawnPoint = true, ZoneId = ZoneOf(map, map.Start) },
        });
        foreach (var place in map.Places)
            if (place.Kind == NamedPlaceKind.Travel)
                scene.Add(new(place.Id, place.Position, Angles.Yaw(place.Heading)) { new FastTravelPoint { ID = place.Id, ZoneId = ZoneOf(map, place) } });
    }

    static ZoneId ZoneOf(ValleyMap map, NamedPlace place) => new(Array.Find(map.Locations, location => location.Id == place.Location)!.Bit);
}
