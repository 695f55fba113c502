/// <summary>Layout: a free view of the world, with buttons and their keys along the edges.</summary>
sealed partial class PhotoModeScreen
{
    const float SliderWidth = 250, ButtonSize = 62;

    readonly PhotoBounds m_bounds = new() { Colour = Colour.White with { A = 0 }, TakesPointers = false };
    readonly PhotoReticleManager m_reticles;
    readonly PhotoModeMissionUI m_missionUI;
    readonly Slider m_zoomSlider, m_speedSlider;
    readonly Box m_cycleRigButton, m_horizontalButtonIcon = Sign("photo-wide"), m_verticalButtonIcon = Sign("photo-upright");
    readonly Box m_frames = new("Frames"), m_task, m_doors, m_controls;

    PhotoModeScreen()
    {
        m_reticles = new() { Canvas = m_frames.Transform, ReticleFrameTemplate = AFFrameUI.Build };
        m_task = PhotoModeMissionUI.Build(out m_missionUI);
        m_cycleRigButton = ToolButton("orbit", "Rig", "photos.button.rig", HxInputAction.PhotoRig,
            () => m_photoModeManager.CycleCameraRig());
        var orientation = ToolButton("", "Orientation", "photos.button.orientation", HxInputAction.PhotoOrientation,
            () => m_photoModeManager.ToggleOrientation(), m_horizontalButtonIcon, m_verticalButtonIcon);
        m_doors = new("Doors")
        {
            new Row { Spacing = Gap.Hair, Alignment = Align.TopRight }, m_cycleRigButton, orientation,
            ToolButton("eye", "Hide", "photos.button.hide", HxInputAction.PhotoToggleHUD, () => m_photoModeManager.HideUI()),
            ToolButton("close", "Leave", "photos.button.leave", HxInputAction.TogglePhotoMode, HandleCancelButton),
        };
        var zoom = Dial("Zoom", "horse-head", "horse", HxInputAction.PhotoZoom, ("RT", 1), ("LT", 0),
            value => m_photoModeManager.OnSetNormalisedCameraZoom(value), out m_zoomSlider);
        var speed = Dial("Speed", "pause", "play", HxInputAction.TimeSpeed, (PadButtons.Label("left"), 0), (PadButtons.Label("right"), 1),
            value => m_photoModeManager.OnSetNormalisedGameSpeed(value), out m_speedSlider);
        var shutter = Ui.IconButton("camera", Capture, "Capture", ButtonLook.Large);
        shutter.Get<HxButton>()!.ForPointersOnly = true;
        shutter.Add(new LayoutElement { Preferred = new(120, 84) });
        m_controls = new("Controls")
        {
            new Row { Spacing = Gap.Base, Alignment = Align.Bottom }, zoom,
            new Box("Shutter")
            {
                new Column { Spacing = Gap.Hair, Alignment = Align.Top }, shutter, KeyHint.Build(HxInputAction.PhotoCapture),
            },
            speed,
        };
    }

    [Scene("PhotoModeScreen")]
    static void Build(Scene scene)
    {
        var screen = new PhotoModeScreen();
        scene.AddScreen(screen,
            new Box("Look around") { new TouchCameraController() },
            new Box("Bounds") { screen.m_bounds },
            screen.m_frames,
            new Box("Reticles") { screen.m_reticles },
            Corner("Task", Align.TopLeft, screen.m_task),
            Corner("Ways", Align.TopRight, screen.m_doors),
            Corner("Camera", Align.Bottom, screen.m_controls));
    }

    [Tour("PhotoModeScreen", From = "Game")]
    static object Context() => new PhotoModeContext(ResetCamera: true);

    static Box Corner(string name, Align corner, Box contents)
    {
        int across = (int)corner % 3 - 1, down = (int)corner / 3 - 1;
        return new(name, Pin.At(corner, 0, 0, -across * Gap.Margin, down * Gap.Margin) with { KeepsSides = true })
        {
            new SizeFitter(), new Column { Alignment = corner }, contents,
        };
    }

    /// <summary>
    /// Builds a button with its key hint below it. Keys and sticks move the camera here, so the buttons react only to touch and mouse.
    /// </summary>
    static Box ToolButton(string icon, string name, string caption, HxInputAction action, Action clicked, params SceneObject[] signs)
    {
        var button = icon.Length > 0 ? Ui.IconButton(icon, clicked, name, ButtonLook.Plate) : new Box(name)
        {
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Plate, Clicked = clicked }, signs,
        };
        button.Get<HxButton>()!.ForPointersOnly = true;
        button.Add(new LayoutElement { Preferred = new(ButtonSize) });
        return button.Captioned(caption).AboveKey(KeyHint.Build(action));
    }

    static Box Sign(string icon) => new(icon, Pin.Fill(13)) { new LayoutElement { LeaveOut = true }, Skin.Picture(Skin.CreamIcon(icon)) };

    static Box Dial(string name, string low, string high, HxInputAction action, (string Pad, int Key) less, (string Pad, int Key) more,
        Action<float> changed, out Slider slider)
    {
        var track = Ui.Slider(name, 0, changed, keepsSides: true);
        slider = track.Get<Slider>()!;
        slider.ForPointersOnly = true;
        track.Add(new LayoutElement { Preferred = new(SliderWidth, 44) });
        return new(name)
        {
            new Column { Spacing = Gap.Hair, Alignment = Align.Top, Expands = Axis.Width },
            new Box("Plate")
            {
                Skin.Surface("plate"),
                new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre, KeepsSides = true },
                End(low), track, End(high),
            },
            new Box("Keys")
            {
                new Row { Padding = new(Gap.Base, 0), Alignment = Align.Centre, KeepsSides = true },
                KeyHint.Build(action, less.Pad, less.Key), new Box("Room") { new LayoutElement { Flexible = new(1, -1) } },
                KeyHint.Build(action, more.Pad, more.Key),
            },
        };
    }

    static Box End(string icon) => new("End")
    {
        new LayoutElement { Preferred = new(34) }, Skin.Picture(Skin.LineIcon(icon), Palette.CreamSoft),
    };
}
