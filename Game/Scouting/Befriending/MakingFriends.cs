/// <summary>Why one rides out: wild horses who may become friends, and finds beside the trail.</summary>
static class MakingFriends
{
    public static void Build(RideParts ride)
    {
        ride.Add(
            new CorrallingManager
            {
                HorseFoundSfx = GameSounds.Find(GameSounds.HorseFound), NearbyHorseSfx = GameSounds.Find(GameSounds.HorseNearby),
            },
            new PickupManager(), new PowerUpManager());
        foreach (var (spot, number) in ValleyMap.Current.Pickups.Select(static (spot, number) => (spot, number)))
            ride.Add(new SceneObject($"Pickup spot {number}", spot.Position)
            {
                new PickupItemSpawnPoint { ZoneId = ValleyMap.Current.ZoneOf(spot.Location) },
            });
    }
}
