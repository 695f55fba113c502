using RiderMotion;

/// <summary>The scene behind the trading screen: Tamsa in front of her cart.</summary>
sealed class SwapCart : Component
{
    /// <summary>The position of the cart; its counter faces the direction Front.</summary>
    static readonly Vector2 s_cart = new(-44, -318);
    const float Front = 160;

    /// <summary>
    /// Positions relative to the cart: metres along the counter to the right, as seen from behind it, and metres away from it.
    /// </summary>
    static readonly Vector2 s_tamsa = new(0.05f, 2.3f), s_eye = new(0.3f, 6.6f), s_looksAt = new(0.05f, 1.6f);
    const float EyeHeight = 1.5f, LooksAtHeight = 1.06f, Turn = 6, FieldOfView = 30;

    readonly AvatarGestures m_gestures;

    SwapCart(AvatarGestures gestures) => m_gestures = gestures;

    /// <summary>Position and rotation of Tamsa in front of the cart.</summary>
    public static (Vector3 Place, Quaternion Turn) Counter => (On(s_tamsa, 0), Angles.Yaw(Front + Turn));

    /// <summary>Built inactive.</summary>
    public static SceneObject Build(out SwapCart cart)
    {
        var tamsa = Avatars.Build(ValleyPeople.Tamsa, isPortrait: true);
        tamsa.Transform.Place(Counter.Place, Counter.Turn);
        MenuTime.UseRealTime(tamsa);
        return new("Swap cart", active: false)
        {
            tamsa, (cart = new(tamsa.Get<AvatarGestures>()!)),
            CameraSway.View(On(s_eye, EyeHeight), On(s_looksAt, LooksAtHeight), FieldOfView),
            new RidingHorseHider(),
        };
    }

    public void Greet() => m_gestures.Play(Gesture.Wave, 1.8f);
    /// <summary>Plays a gesture of joy after a good trade.</summary>
    public void Rejoice() => m_gestures.Play(Gesture.Clap, 1.6f);

    static Vector3 On(Vector2 offset, float up) => Ground.At(s_cart, Front, offset, up);
}
