/// <summary>Builds the gameplay data of the valley: its regions, spawn points and fast travel points.</summary>
static class ValleyMeta
{
    [Scene("ValleyMeta")]
    static void Build(Scene scene)
    {
        var map = ValleyMap.Current;
        scene.Add(new("Zones") { new ZoneManager(), new ZoneBasedVolumeManager { ZoneVolumeProfiles = ZoneLooks.Profiles(map) } });
        foreach (var location in map.Locations)
            scene.Add(new(location.Id, location.Label)
            {
                new LocationMarker { LocationId = location.Id, LockType = UnlocksManager.LockType.ImpactLevel },
            });
        if (Driver.IsOn) PlaceCommands.Add();
        foreach (var point in ValleyPoints.All(map)) scene.Add(point);
        foreach (var zone in map.HorseZones)
            scene.Add(new(zone.Id, zone.Centre)
            {
                new HorseSpawnZone
                {
                    TargetName = zone.Id, ZoneId = map.ZoneOf(zone.Location), CellPositions = zone.Cells,
                    MinSpawnCount = zone.Horses, MaxSpawnCount = zone.Horses,
                },
            });
        foreach (var animals in AnimalPoints.All(map)) scene.Add(animals);
        foreach (var place in ChallengerSetup.Points(map)) scene.Add(place);
        scene.Add(new("Start", map.Start.Position, Angles.Yaw(map.Start.Heading))
        {
            new PlayerSpawnPoint { IsStartingSpawnPoint = true, ZoneId = map.ZoneOf(map.Start.Location) },
        });
        foreach (var place in map.Places)
            if (place.Kind == NamedPlaceKind.Travel) scene.Add(ValleyPoints.Travel(place, map.ZoneOf(place.Location)));
    }
}
