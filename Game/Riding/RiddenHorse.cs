using Game;

/// <summary>The player on his horse: both of them, the views that follow, the controls, and what the horse notices of its way.</summary>
static class RiddenHorse
{
    /// <summary>Degrees. Nobody lines up a field wall as he does a fence of a course.</summary>
    const float FieldJumpAngle = 45;

    public static void Build(RideParts ride)
    {
        ride.Add(HoofEffects.Build(out var effects));
        FreeHorses.Build(ride, effects);
        var horse = RidingHorses.Build(HorseLooks.Ridden, effects, out Horse3DInstanceGamePlayer rider);
        var avatar = Avatars.Mount(rider.HorseController.HorseAnimator!.Owner, Avatars.BuildPlayer()).Get<Avatar3DInstanceGame>();
        var seat = new SceneObject("Seat", new(0, 1.5f, 0));
        horse.Add(seat);
        ride.Add(horse);
        var hud = GameScreen.Build(ride, out var touch);
        var stamina = (RectTransform)hud.StaminaTerrainUI.Owner.Transform;
        ride.Add(RidingCameras.Build(seat.Transform, rider.HorseController, stamina, out var camera));
        ride.Add(
            new GameManager { PlayerHorse = rider, PlayerAvatar = avatar },
            new HorseObstacleManager { ValidJumpingAngle = FieldJumpAngle },
            new GroundingStateManager { TrailAreaMask = ValleyAreas.Trail },
            new PlayerGameHorseController().As(out var player),
            new MountHorseManager { PlayerHorse = rider, HorseController = player },
            new PlayerCameraManager { HorseRidingCamera = camera, OnScreenCameraInput = touch });
    }
}
