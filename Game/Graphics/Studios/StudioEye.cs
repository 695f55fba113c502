/// <summary>
/// The camera of a studio. Its two lights, one from the left and one from behind, move with it, so that all views are lit the same way.
/// </summary>
sealed class StudioEye : Component
{
    /// <summary>Direction of the main light on horses, relative to the camera.</summary>
    static readonly Vector3 s_onHorses = new(0.55f, -0.95f, 0.80f);
    /// <summary>The same for people. The light is lower, because hats would shade their faces otherwise.</summary>
    static readonly Vector3 s_onPeople = new(0.50f, -0.45f, 0.85f);
    /// <summary>Position of the back light relative to the subject, in the directions of the camera.</summary>
    static readonly Vector3 s_rim = new(1.5f, 1.5f, 2.2f);

    readonly Transform m_rim;

    StudioEye(Camera camera, CameraDriver driver, Light mainLight, Transform rim) =>
        (Camera, Driver, MainLight, m_rim) = (camera, driver, mainLight, rim);

    public Camera Camera { get; }
    public CameraDriver Driver { get; }
    public Light MainLight { get; }

    /// <summary>When isLive is false, the camera only renders on request.</summary>
    public static SceneObject Build(string studio, bool isLive, out StudioEye eye)
    {
        uint layers = Layers.Mask(studio);
        var camera = new Camera
        {
            Enabled = isLive, Clear = Clear.Colour, Far = 60, Layers = layers, VolumeLayers = 0, Effects = false, IsCloseUp = true,
            Lighting = FromAllSides(),
        };
        var driver = new CameraDriver();
        var rim = new SceneObject("Light from behind")
        {
            new Light { Kind = LightKind.Point, Colour = Colour.Hex(0xFFE7C4), Power = 3.2f, Range = 6, Layers = layers },
        };
        var mainLight = new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFF0DC), Power = 2.9f, Shadows = true, Layers = layers };
        eye = new(camera, driver, mainLight, rim.Transform);
        var key = studio is Studio.Horses or Studio.HorseStage or Studio.Talk ? s_onHorses : s_onPeople;
        return new("Eye", layer: studio)
        {
            camera, driver, eye,
            new SceneObject("Main light", turn: Angles.Look(key)) { mainLight },
            rim,
        };
    }

    /// <summary>Switches to a view without a transition.</summary>
    public void Look(VirtualCamera view)
    {
        if (view.Moves is [SubjectFraming subject, ..]) subject.Aspect = Camera.Aspect;
        view.StartAfresh();
        Driver.Force(view);
        Driver.Solve();
        var middle = view.Moves is [SubjectFraming framing, ..] ? framing.Middle : Transform.Position + Transform.Forward * 5;
        m_rim.Position = middle + Vector3.Transform(s_rim, Transform.Rotation);
    }

    static Lighting FromAllSides()
    {
        var lighting = new Lighting { OverLand = false, Fog = { On = false } };
        var ambient = lighting.Ambient;
        (ambient.Above, ambient.Around, ambient.Below) = (Colour.Hex(0xC3CEDD), Colour.Hex(0xAFAEAC), Colour.Hex(0x8D8271));
        return lighting;
    }
}
