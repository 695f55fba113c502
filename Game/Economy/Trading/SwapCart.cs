using Game;
using Quorvik.Core;
using RiderMotion;

/// <summary>Tamsa before her cart in Littlebell, with the kettle on.</summary>
sealed class SwapCart : Component
{
    /// <summary>Where the cart stands, and where its counter looks.</summary>
    static readonly Vector2 s_cart = new(-44, -318);
    const float Front = 160;

    /// <summary>To the right along the counter and away from it, as one sees it who serves.</summary>
    static readonly Vector2 s_tamsa = new(0.05f, 2.3f), s_eye = new(0.3f, 6.6f), s_looksAt = new(0.05f, 1.6f);
    const float EyeHeight = 1.5f, LooksAtHeight = 1.06f, Turn = 6, FieldOfView = 30;

    readonly AvatarGestures m_gestures;

    SwapCart(AvatarGestures gestures) => m_gestures = gestures;

    /// <summary>Where Tamsa stands before her wares.</summary>
    public static (Vector3 Place, Quaternion Turn) Counter => (On(s_tamsa, 0), Angles.Yaw(Front + Turn));

    /// <summary>Off until somebody comes.</summary>
    public static SceneObject Build(out SwapCart cart)
    {
        var tamsa = Avatars.Build(ValleyPeople.Tamsa, isPortrait: true);
        tamsa.Transform.Place(Counter.Place, Counter.Turn);
        MenuTime.Follow(tamsa);
        return new("Swap cart", active: false)
        {
            tamsa, (cart = new(tamsa.Get<AvatarGestures>()!)),
            new SceneObject("View")
            {
                new VirtualCamera { Priority = 110, Lens = new(FieldOfView, 0.1f, 3000) },
                new SlowView { Eye = On(s_eye, EyeHeight), LooksAt = On(s_looksAt, LooksAtHeight) },
            },
            new AloneInYard(),
        };
    }

    public void Greet() => m_gestures.Do(Gesture.Wave, 1.8f);
    /// <summary>She is pleased with a good swap.</summary>
    public void Rejoice() => m_gestures.Do(Gesture.Clap, 1.6f);

    static Vector3 On(Vector2 place, float up)
    {
        var at = Vector3.Transform(new(place.X, 0, place.Y), Angles.Yaw(Front)) + new Vector3(s_cart.X, 1000, s_cart.Y);
        return Ground.Below(at) + new Vector3(0, up, 0);
    }
}
