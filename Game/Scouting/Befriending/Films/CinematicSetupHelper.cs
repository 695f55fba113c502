using Quorvik.Core.Logging;
using RiderMotion;

/// <summary>Places two horses and plays a cinematic with them without the rest of the game, to look at it during development.</summary>
sealed class CinematicSetupHelper : Component
{
    public required Horse3DInstance PlayerHorse { get; init; }
    public required Horse3DInstance AIHorse { get; init; }
    public AvatarGestures? Rider { get; init; }
    public required Transform PlayerSpawnPoint { get; init; }
    public required Transform AIHorseSpawnPoint { get; init; }
    public required HxTimelineBinding TimelineBinding { get; init; }
    /// <summary>The camera to use if the game has none of its own.</summary>
    public SceneObject? Eye { get; init; }

    public void SetupCinematicPositions(CorrallingCinematicType type)
    {
        var director = TimelineBinding.Director!;
        // A film that is still playing moves the horses and removes its objects when it ends.
        director.Stop();
        Place(AIHorse, AIHorseSpawnPoint);
        Place(PlayerHorse, PlayerSpawnPoint);
        var cast = new FilmCast(PlayerHorse, AIHorse, Rider);
        director.Timeline = type == CorrallingCinematicType.FoundHorse ? FoundFilm.Build(cast, Owner, director, static () => { })
            : FriendshipFilm.Build(cast, Owner, director, static () => { }, null);
        TimelineBinding.ClearAllBindings();
        TimelineBinding.BindModularCharacter("AIHorse", AIHorse.ModularCharacter);
        TimelineBinding.BindModularCharacter("PlayerHorse", PlayerHorse.ModularCharacter);
        TimelineBinding.BindActivation("AIActivation", AIHorse.Owner);
        TimelineBinding.BindActivation("PlayerActivation", PlayerHorse.Owner);
        TimelineBinding.BindCamera();
        if (Eye != null) TimelineBinding.BindActivation("Camera", Eye);
        TimelineBinding.Play();
        Log.Info(LogID.GAMEPLAY_SYSTEMS, "Cinematic setup complete!");
    }

    static void Place(Horse3DInstance horse, Transform at)
    {
        if (horse.HorseController is { } controller) controller.OverridePositionAndRotation(at.Position, at.Rotation);
        else horse.Transform.Place(at.Position, at.Rotation);
    }
}
