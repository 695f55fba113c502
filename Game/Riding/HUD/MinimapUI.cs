using Quorvik.UI;

/// <summary>The minimap of a ride. It turns with the camera, with the player in the centre.</summary>
sealed class MinimapUI : Component
{
    const float UsualTime = -1;
    /// <summary>The size of the picture without its frame, in units.</summary>
    const float Size = 208;
    /// <summary>The width of the frame, in units.</summary>
    const float Frame = 12;
    /// <summary>The radius of the visible area, in metres.</summary>
    const float Radius = 60;
    /// <summary>The height of the camera, in metres.</summary>
    const float Above = 150;
    /// <summary>How far down the camera sees. The map lies at height 0, below every hill that the horse can climb.</summary>
    const float Reach = 1000;
    const int Pixels = 256;

    float m_cachedPlayerRotation, m_cachedCameraRotation;

    /// <summary>The arrow that stands for the player.</summary>
    public required RectTransform PlayerHorseIndicator { get; init; }
    public required MiniMapIndicatorManager IndicatorManager { get; init; }
    /// <summary>Keeps the minimap's camera above the horse.</summary>
    public required Transform CameraMover { get; init; }
    public required RectTransform Compass { get; init; }
    /// <summary>Visible while there is a wild horse in the area.</summary>
    public required SceneObject CertaintyPulse { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }
    public float OpacityTweenTime { get; init; } = 1;

    /// <param name="mover">Must be added to the level.</param>
    public static Box Build(out MinimapUI minimap, out SceneObject mover)
    {
        var texture = new RenderTexture(Pixels, Pixels);
        var eye = new Camera { Enabled = false, Orthographic = true, Size = Radius, Near = 1, Far = Reach, Target = texture };
        var camera = new MinimapRenderCamera { Camera = eye };
        mover = new("Minimap eye") { new SceneObject("Eye", new(0, Above, 0), Angles.FromEuler(new(90, 0, 0))) { eye, camera } };
        Box circles = new("Circles"), near = new("Near"), far = new("Far", Pin.Fill(Frame));
        return new("Minimap")
        {
            new LayoutElement { Preferred = new(Size + 2 * Frame) },
            new CanvasGroup().As(out var group),
            new Canvas(),
            Ring("Edge", 0, Frame / Size * 2.2f, Palette.Walnut),
            new Box("Map", Pin.Fill(Frame))
            {
                new RoundImage { Picture = texture, TakesPointers = false }, new StencilMask(), circles, near,
            },
            Ring("Brass", Frame - 2, 0.035f, Palette.BrassLight),
            new Box("Compass")
            {
                // A letter, because players took an arrow for the way to their task.
                new Box("North", Pin.At(Align.Top, 34, 34, 0, 8))
                {
                    Skin.Picture(Skin.Shape("dot"), Palette.Walnut),
                    Ui.Label(Words.Of("hud.north"), TextSize.Tag, colour: Palette.BrassLight),
                },
                new Box("East", Pin.At(Align.Right, 9, 9, -2)) { Skin.Picture(Skin.Shape("dot"), Palette.CreamSoft) },
                new Box("South", Pin.At(Align.Bottom, 9, 9, 0, 2)) { Skin.Picture(Skin.Shape("dot"), Palette.CreamSoft) },
                new Box("West", Pin.At(Align.Left, 9, 9, 2)) { Skin.Picture(Skin.Shape("dot"), Palette.CreamSoft) },
            }.As(out var compass),
            Pulse().As(out var pulse),
            far,
            new Box("Player", Pin.At(Align.Centre, 34, 34)) { Skin.Picture(Skin.Icon("here")) }.As(out var player),
            new MiniMapIndicatorManager
            {
                IconDatabase = MapSigns.ForMinimap, MinimapCamera = camera, UncertaintyZoneContainers = circles.Transform,
                OnScreenIndicatorContainer = near.Transform, OffScreenIndicatorContainer = far.Transform,
            }.As(out var indicators),
            (minimap = new()
            {
                PlayerHorseIndicator = player.Transform, IndicatorManager = indicators, CameraMover = mover.Transform,
                Compass = compass.Transform, CertaintyPulse = pulse, CanvasGroup = group,
            }),
        };
    }

    static Box Ring(string name, float inset, float thickness, Colour colour) => new(name, Pin.Fill(inset))
    {
        new RadialProgressBarUIElement
        {
            Thickness = thickness, Gradient = new((0, colour)), TrueProgress = 1, TrailingProgress = 1, TakesPointers = false,
        },
    };

    /// <summary>Circles that expand from the player.</summary>
    static Box Pulse() => new("Pulse", Pin.Fill(Frame + Size * 0.25f), active: false)
    {
        new Box("Wave")
        {
            new RadialProgressBarUIElement
            {
                Thickness = 0.06f, Gradient = new((0, Palette.Rose)), TrueProgress = 1, TrailingProgress = 1, TakesPointers = false,
            },
            new TweenAnimator
            {
                AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, IgnoreTimeScale = false, Looping = true,
                AfterEntrySequence = Moves.Wave(),
            },
        },
    };

    public void TogglePulse(bool shows) => CertaintyPulse.Active = shows;

    /// <param name="tweenTime">In seconds; -1 for the default.</param>
    public void TweenOpacity(float tweenTime = UsualTime)
    {
        CanvasGroup.ResetFade(0);
        CanvasGroup.DoFade(1, tweenTime == UsualTime ? OpacityTweenTime : tweenTime);
    }

    /// <summary>The minimap is only rendered while it is visible.</summary>
    protected override void OnEnable() => IndicatorManager.MinimapCamera.Enabled = true;
    protected override void OnDisable() => IndicatorManager.MinimapCamera.Enabled = false;

    protected override void OnStart()
    {
        if (PlayerUtils.GetTransform() is { } horse) CameraMover.SetParent(horse);
        TogglePulse(false);
        IndicatorManager.Init(this);
    }

    protected override void OnDestroy() => IndicatorManager.MinimapCamera.TargetTexture?.Dispose();

    protected override void OnLateUpdate()
    {
        UpdateCameraMover();
        UpdatePlayerIcon();
    }

    void UpdateCameraMover()
    {
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } camera) return;
        m_cachedCameraRotation = Utils.GetYaw(camera.Transform);
        CameraMover.Rotation = Angles.Yaw(m_cachedCameraRotation);
        Compass.LocalRotation = MapIndicatorUI.Roll(m_cachedCameraRotation);
    }

    void UpdatePlayerIcon()
    {
        m_cachedPlayerRotation = PlayerUtils.GetCurrentHorizontalRotation();
        PlayerHorseIndicator.LocalRotation = MapIndicatorUI.Roll(m_cachedCameraRotation - m_cachedPlayerRotation);
    }
}
