/// <summary>
/// Builds the horse with the player on it, the cameras that follow it, the controls, and the components that detect obstacles.
/// </summary>
using Hx.AI;

static class RiddenHorse
{
    public static void Build(RideParts ride)
    {
        ride.Add(HoofEffects.Build(out var effects));
        FreeHorses.Build(ride, effects);
        var horse = RidingHorses.Build(effects, out Horse3DInstanceGamePlayer rider);
        var avatar = Avatars.Mount(rider, Avatars.BuildPlayer()).Get<Avatar3DInstanceGame>();
        var seat = new SceneObject("Seat", new(0, 1.5f, 0));
        horse.Add(seat);
        // On the body, which menus hide: its coat is looked up again when the player rides on after grooming.
        rider.HorseController.HorseRotationParent!.Owner.Add(new DirtyCoat(rider));
        ride.Add(horse);
        ride.Add(HorsesInBoxesOnRide.Build(rider));
        var hud = GameScreen.Build(ride, out var touch);
        var gestures = avatar!.Owner.Get<RiderMotion.AvatarGestures>()!;
        touch.Owner.Add(new StrokedNeck(rider, gestures));
        ride.Add(RestingHorse.Build(rider, gestures));
        var stamina = (RectTransform)hud.StaminaTerrainUI.Owner.Transform;
        var cameras = RidingCameras.Build(seat.Transform, rider.HorseController, stamina, out var camera);
        ride.Add(cameras);
        rider.FocusCamera = cameras.Get<PlayerFocusCamera>();
        cameras.Add(rider.PhoneTextConversationCamera = RidingCameras.Conversation(seat.Transform));
        horse.Add(rider.TimeTrialVFX = RiderBursts.Gate());
        horse.Add(rider.AnimalInteractionVFX = RiderBursts.Friend());
        ride.Add(
            new GameManager { PlayerHorse = rider, PlayerAvatar = avatar },
            RidingHorses.Obstacles(),
            new GroundingStateManager { TrailAreaMask = ValleyAreas.Trail },
            Controls().As(out var player),
            new PlayerInteractionManager(),
            new MountHorseManager { PlayerHorse = rider, HorseController = player },
            new PlayerCameraManager { HorseRidingCamera = camera, OnScreenCameraInput = touch });
    }

    /// <summary>Builds the component that turns the player's input into gaits and turns.</summary>
    public static PlayerGameHorseController Controls() => new() { HorseRefusalDuration = 0.5f, ZoneUpdateIntervalSeconds = 3 };
}
