namespace Game;

using static Pieces;

/// <summary>Canvases that stand in the world, clip by turned masks and can be clicked: `./play --scene Sign`.</summary>
static class SignScene
{
    [Scene("Sign")]
    static void Build(Scene scene)
    {
        scene.Add(new("Sun", turn: Angles.FromEuler(new(38, 140, 0))) { new Light { Kind = LightKind.Sun, Power = 3, Shadows = true } });
        scene.Add(new("Eye", at: new(0, 1.6f, -4)) { new Camera { OnScreen = true }.As(out var eye) });
        scene.Add(Post(new(-0.5f, 0, -0.4f)));
        scene.Add(new("Place", at: new(0, 1.6f, 0), turn: Angles.Yaw(25)) { Sign(eye) });
    }

    static Box Sign(Camera eye)
    {
        var sign = new Box("Sign", Pin.At(Align.Centre, 900, 500))
        {
            new Canvas { Kind = CanvasKind.World, Camera = eye },
            Card(Paper),
            new Column { Padding = 40, Spacing = 30, Alignment = Align.Centre },
            Heading("Ashgrove Dale", 90),
            Button("Ride on", () => Popup.Ask("Ride on?", () => { })),
            new Box("Windows") { new Row { Spacing = 40, Alignment = Align.Centre }, Round(), Tilted() },
        };
        sign.Transform.LocalScale = new(0.003f);
        return sign;
    }

    /// <summary>A round window in a round window, moved aside: only what lies in both is seen.</summary>
    static Box Round() => new("Round", Pin.At(Align.Centre, 140, 140))
    {
        new Image { Sprite = Shapes.Rounded(70), Colour = Lake },
        new StencilMask(),
        new Box("Second", Pin.At(Align.Centre, 140, 140, 40, 30))
        {
            new Image { Sprite = Shapes.Rounded(70) },
            new StencilMask { ShowGraphic = false },
            new Box("Field") { new Image { Colour = Oat } },
            Text("Dale", 50),
        },
    };

    static Box Tilted()
    {
        var window = new Box("Window", Pin.At(Align.Centre, 500, 90))
        {
            new RectMask(), new Box("Much", Pin.At(Align.Centre, 900, 300)) { Card(Straw), Text("More than there is room for", 44) },
        };
        window.Transform.LocalRotation = Angles.FromEuler(new(0, 0, 6));
        return window;
    }

    static SceneObject Post(Vector3 at)
    {
        var post = new SceneObject("Post", at) { new MeshRenderer { Mesh = Solids.Box, Materials = { new("Standard") } } };
        post.Transform.LocalScale = new(0.1f, 2.4f, 0.1f);
        return post;
    }
}
