/// <summary>
/// Test scene with 540 objects in a box and an observer that flies among them: `./play --developer --scene Proximity`. Near objects are
/// orange and others straw-coloured. A flag marks those within the blue sphere, a pillar those hidden by a wall.
/// </summary>
static class ProximityScene
{
    static readonly Vector3 s_room = new(60, 10, 60);
    static readonly Material
        s_near = Paint(Palette.Carrot), s_far = Paint(Palette.Straw), s_flag = Paint(Palette.Lake), s_hidden = Paint(Palette.Bad),
        s_wood = Paint(Palette.LeatherLight), s_grass = Paint(Colour.Hex(0x7F9C55));

    [Scene("Proximity")]
    static void Build(Scene scene)
    {
        if (Driver.IsOn) Driver.AddState("proximity", CountObjects);
        Wires.On = true;
        scene.Add(new("Sun", turn: Angles.FromEuler(new(42, 140, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8), Power = 3, Shadows = true },
        });
        scene.Add(Solid("Ground", Solids.Floor, s_grass, new(0, -0.01f, 0), new(200, 1, 200)));
        scene.Add(Wall(new(-8, 0, 4), 25));
        scene.Add(Wall(new(9, 0, 12), -30));
        scene.Add(new("Managers") { new ProximityManager() });
        scene.Add(Eye(out var view, out var origin));
        scene.Add(new("Test", new(0, s_room.Y / 2, 0))
        {
            new ProximityTestInitialiser().As(out var initialiser),
            new ProximityTest
            {
                SingletonInitialiser = initialiser, Camera = view, Origin = origin, SpawnBounds = s_room,
                ProximityTestObjectATemplate = Prefab.Of(Wanderer), ProximityTestObjectBTemplate = Prefab.Of(Stone),
                ProximityTestObjectCTemplate = Prefab.Of(Marker),
            },
        });
    }

    /// <summary>The observer flies a little ahead of the camera, so that it stays visible.</summary>
    static SceneObject Eye(out VirtualCamera view, out Transform origin)
    {
        var observer = Solid("Observer", Solids.Pebble, s_flag, new(0, -1, 9), new(0.6f));
        origin = observer.Transform;
        return new("Eye", new(0, 5, -24))
        {
            new Camera { OnScreen = true }, new CameraDriver(), new VirtualCamera().As(out view), new MouseLook("virtual/fly-look"),
            new DebugFlyCamera
            {
                MoveAction = new("FlyMove", "key/W:key/S:key/A:key/D", "pad/left-stick"),
                LookAction = new("FlyLook", "key/Up:key/Down:key/Left:key/Right", "pad/right-stick", "virtual/fly-look"),
                VerticalAction = new("FlyUp", "key/Q:key/E", "pad/left-shoulder:pad/right-shoulder"),
                FastMoveAction = new("FlyFast", "key/Shift", "pad/left-stick-press"),
            },
            observer,
        };
    }

    static SceneObject Wall(Vector3 place, float heading)
    {
        var wall = Solid("Wall", Solids.Box, s_wood, place, new(14, 6, 0.5f));
        wall.Transform.Rotation = Angles.Yaw(heading);
        wall.Add(new BoxCollider { Centre = new(0, 0.5f, 0) });
        wall.Add(new ColliderVisualizer());
        wall.Add(new HxCommentsComponent("Hides the markers behind it: they show a red pillar instead."));
        return wall;
    }

    static SceneObject Wanderer()
    {
        var (flag, near, far) = Looks(Solids.Pebble, new(0.7f));
        return new("Wanderer") { new ProximityTestObjectA(flag, near, far), near, far, flag };
    }

    static SceneObject Stone()
    {
        var (flag, near, far) = Looks(Solids.Box, new(0.35f));
        return new("Stone") { new ProximityTestObjectB(flag, near, far), near, far, flag };
    }

    static SceneObject Marker()
    {
        var (flag, near, far) = Looks(Solids.Box, new(0.4f, 1.6f, 0.4f));
        var pillar = Solid("Pillar", Solids.Box, s_hidden, default, new(0.15f, 8, 0.15f));
        var root = new SceneObject("Root") { near, far, pillar, flag };
        return new("Marker") { new ProximityTestObjectC(flag, root, near, far, pillar), root };
    }

    static (SceneObject Flag, SceneObject Near, SceneObject Far) Looks(Mesh mesh, Vector3 size)
    {
        var flag = Solid("Flag", Solids.Box, s_flag, new(0, size.Y, 0), new(0.06f, 0.5f, 0.3f));
        flag.Active = false;
        return (flag, Solid("Near", mesh, s_near, default, size), Solid("Far", mesh, s_far, default, size));
    }

    static SceneObject Solid(string name, Mesh mesh, Material paint, Vector3 place, Vector3 size)
    {
        var solid = new SceneObject(name, place) { new MeshRenderer { Mesh = mesh, Materials = { paint } } };
        solid.Transform.LocalScale = size;
        return solid;
    }

    static Material Paint(Colour colour) => new("Standard") { ["_Colour"] = colour };

    static object CountObjects()
    {
        var all = new List<ProximityTestObjectBase>();
        Scenes.FindAll(all);
        return new
        {
            objects = all.Count, wanderers = all.Count(one => one is ProximityTestObjectA),
            stones = all.Count(one => one is ProximityTestObjectB), markers = all.Count(one => one is ProximityTestObjectC),
            near = all.Count(one => one.HasFlag),
        };
    }

    /// <summary>Turns the camera while the right mouse button is held.</summary>
    sealed class MouseLook(string control) : Component
    {
        /// <summary>The share of the fastest turn for each pixel per second.</summary>
        const float PerPixel = 0.0015f;

        readonly InputAction m_move = new("FlyMouse", "mouse/right+mouse/move");
        readonly VirtualControl m_control = new(control);

        protected override void OnCreate() => Input.Add(new(nameof(MouseLook), m_move));
        protected override void OnUpdate() => m_control.Write(m_move.Vector / MathF.Max(Clock.RealDelta, 0.001f) * PerPixel);
        protected override void OnDestroy() => m_control.Dispose();
    }
}
