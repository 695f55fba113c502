using Game;
using Quorvik.UI;

/// <summary>The yard of the ranch in the morning, with the player beside her horse.</summary>
static class HubYard
{
    static readonly Vector2 s_place = new(203.45f, -8.15f), s_eye = new(202.2f, -13.2f), s_looksAt = new(204.05f, -8.15f);
    /// <summary>On the left of the horse, where one stands with horses, and ahead of its withers.</summary>
    static readonly Vector2 s_shoulder = new(-0.38f, 1.65f);
    const float HorseTurn = 133, RiderTurn = 246;

    /// <summary>Off until somebody looks at it.</summary>
    public static SceneObject Build(out SceneObject horseAndAvatar, out HorseModelComposite horseView, out AvatarModelComposite avatarView)
    {
        var horse = Horses.Build(out Horse3DInstanceUI instance);
        horse.Transform.Place(On(s_place, 0), Angles.Yaw(HorseTurn));
        horse.Add(horseView = new());
        var rider = Avatars.Build();
        var ahead = Vector3.Transform(new(s_shoulder.X, 0, s_shoulder.Y), Angles.Yaw(HorseTurn));
        rider.Transform.Place(On(s_place + new Vector2(ahead.X, ahead.Z), 0), Angles.Yaw(RiderTurn));
        rider.Add(avatarView = new());
        horseAndAvatar = new("Horse and rider") { horse, rider, new WaitingHorse
        {
            Animator = instance.Animator!, Player = rider.Get<RiderMotion.AvatarGestures>()!,
        } };
        MenuTime.Follow(horseAndAvatar);
        return new("Yard", active: false)
        {
            horseAndAvatar,
            new SceneObject("View")
            {
                // Between here and the stable doors stands the horse.
                new VirtualCamera { Priority = 100, Lens = new(40, 0.1f, 3000), Cuts = true },
                new SlowView { Eye = On(s_eye, 1.32f), LooksAt = On(s_looksAt, 1.45f) },
            },
            new AloneInYard(), new YardView(),
        };
    }

    static Vector3 On(Vector2 place, float up) => Ground.Below(new(place.X, 1000, place.Y)) + new Vector3(0, up, 0);
}
