/// <summary>One ride: the player's horse, and the systems that run it. It comes and goes; the valley stays.</summary>
static class GameScene
{
    /// <summary>One line for each feature that takes part.</summary>
    [Scene("Game")]
    static void Build(Scene scene)
    {
        var ride = new RideParts(scene);
        RiddenHorse.Build(ride);
        RideAudio.Build(ride);
        AnimalSystems.Build(ride);
        MakingFriends.Build(ride);
        BarrelRaces.Build(ride);
        PhotoRigs.Build(ride);
        TimeTrials.Build(ride);
        FlagChases.Build(ride);
        Strangers.Build(ride);
        ride.Add(new ProximityToggleManager(), new EnvironmentPagingCameraManager());
        ride.Finish();
    }
}
