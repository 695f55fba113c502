/// <summary>
/// Builds the scene of a ride: the player's horse and all systems. It is created for each ride, while the valley stays loaded.
/// </summary>
using Hx.EnvironmentPaging;

static class GameScene
{
    /// <summary>Each feature adds its own parts.</summary>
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
        ChallengerSetup.Build(ride);
        ride.Add(new ProximityToggleManager(), new EnvironmentPagingCameraManager());
        ride.Finish();
    }
}
