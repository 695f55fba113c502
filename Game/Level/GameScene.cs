/// <summary>One ride: the player's horse, and the systems that run it. It comes and goes; the valley stays.</summary>
static class GameScene
{
    [Scene("Game")]
    static void Build(Scene scene)
    {
        var horse = RidingHorses.Build(Game.Horses.Bay, out var controller);
        var seat = new SceneObject("Seat", new(0, 1.35f, 0));
        horse.Add(seat);
        scene.Add(horse);
        scene.Add(new Box("Riding screen") { new Canvas().As(out var canvas), new Box("Look around", Pin.Fill()) { new TouchCameraController().As(out var touch) } });
        scene.Add(RidingCameras.Build(seat.Transform, controller.CharacterMotor, canvas, out var camera));
        AGameplaySystem[] systems =
        [
            new GameManager(),
            new HorseObstacleManager(),
            new GroundingStateManager { TrailAreaMask = ValleyAreas.Trail },
            new PlayerGameHorseController().As(out var player),
            new MountHorseManager { PlayerHorse = controller, HorseController = player },
            new PlayerCameraManager { HorseRidingCamera = camera, OnScreenCameraInput = touch },
            new GameplayAudioManager(),
            new ProximityToggleManager(),
        ];
        var owner = new SceneObject("Systems");
        foreach (var system in systems) owner.Add(system);
        owner.Add(new GameplaySystemsManager(systems));
        scene.Add(owner);
    }
}
