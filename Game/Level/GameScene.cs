using Game;

/// <summary>One ride: the player's horse, and the systems that run it. It comes and goes; the valley stays.</summary>
static class GameScene
{
    [Scene("Game")]
    static void Build(Scene scene)
    {
        scene.Add(HoofEffects.Build(out var effects));
        var horse = RidingHorses.Build(HorseLooks.Ridden, effects, out Horse3DInstanceGamePlayer rider);
        Avatars.Mount(rider.HorseController.HorseAnimator!.Owner, AvatarPieces.Dress(GameState.Instance.PlayerAvatar.Visuals));
        var seat = new SceneObject("Seat", new(0, 1.5f, 0));
        horse.Add(seat);
        scene.Add(horse);
        if (Driver.IsOn) Herd.AddCommand(scene, effects);
        GameScreen.Build(scene, out var stamina, out var touch);
        scene.Add(RidingCameras.Build(seat.Transform, rider.HorseController, stamina, out var camera));
        AGameplaySystem[] systems =
        [
            new GameManager(),
            // Nobody lines up a field wall as he does a fence of a course.
            new HorseObstacleManager { ValidJumpingAngle = 45 },
            new GroundingStateManager { TrailAreaMask = ValleyAreas.Trail },
            new PlayerGameHorseController().As(out var player),
            new MountHorseManager { PlayerHorse = rider, HorseController = player },
            new PlayerCameraManager { HorseRidingCamera = camera, OnScreenCameraInput = touch },
            new GameplayAudioManager
            {
                WindSpeedSFX = GameSounds.Find(GameSounds.Wind),
                StaminaExhaustSFX = GameSounds.Find(GameSounds.OutOfBreath), QuickTurnSFX = GameSounds.Find(GameSounds.QuickTurn),
                OnJumpRefusalSFX = GameSounds.Find(GameSounds.Refusal), HorseRumbleSFX = GameSounds.Find(GameSounds.HorseRumble),
                Controllers =
                {
                    [GameMode.Befriending] = new ExplorationAudioController(), [GameMode.TimeTrials] = new RaceAudioController(),
                    [GameMode.FlagChase] = new RaceAudioController(), [GameMode.BarrelRacing] = new BarrelRacingAudioController(),
                },
            }.As(out var audio),
            new ProximityToggleManager(),
        ];
        var owner = new SceneObject("Systems");
        foreach (var system in systems) owner.Add(system);
        foreach (var controller in audio.Controllers.Values) owner.Add(controller);
        owner.Add(new GameplaySystemsManager(systems));
        scene.Add(owner);
        scene.Add(Soundscape.Build(ValleyMap.Current));
    }
}
