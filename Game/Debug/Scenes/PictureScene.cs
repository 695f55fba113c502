namespace Game;

/// <summary>Every kind of renderer, light and feature at once: `./play --scene Picture`.</summary>
static class PictureScene
{
    static readonly Material s_grass = Paint(0x7C9A4E), s_wood = Paint(0xA5794F), s_stone = Paint(0xB9B3A6);

    [Scene("Picture")]
    static void Build(Scene scene)
    {
        Lighting.World.Fog.Density = 0.004f;
        scene.Add(new("Sun", turn: Angles.FromEuler(new(32, 48, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE6C2), Power = 3, Shadows = true },
        });
        scene.Add(new("Eye", at: new(0, 2.4f, -9), turn: Angles.FromEuler(new(7, 0, 0))) { new Camera { OnScreen = true, FieldOfView = 50 },
            new CameraDriver() });
        scene.Add(Thing("Floor", Solids.Floor, s_grass, Vector3.Zero, new(600, 1, 600)));
        for (int i = 0; i < 60; i++)
            scene.Add(Thing("Post", Solids.Box, s_wood, new(i % 2 * 12 - 6, 0, i / 2 * 4 - 6), new(0.2f, 1.3f, 0.2f)));
        AddSurfaces(scene);
        AddLamps(scene);
        AddPegs(scene);
        AddDetail(scene);
        AddMirror(scene);
        AddMarked(scene);
        scene.Add(new("Flag", at: new(4.2f, 0, 2)) { new Flag() });
        scene.Add(new("Petals", at: new(-1, 2.5f, 0))
        {
            new ParticleEffect
            {
                Loops = true, Prewarm = true, Rate = 14, Life = 4, Speed = new(0.1f, 0.5f), Size = 0.06f,
                Gravity = new(0.1f, -0.3f, 0), ColourA = Colour.Hex(0xF6B8C8), ColourB = Colour.White,
            },
        });
    }

    /// <summary>From dull to polished, from clay to brass, and two that let light through.</summary>
    static void AddSurfaces(Scene scene)
    {
        for (int i = 0; i < 5; i++)
        {
            scene.Add(Thing("Clay", Solids.Ball, Paint(0xC9744B, roughness: 1 - i * 0.2f), new(i * 1.1f - 4, 0.5f, 1), Vector3.One));
            scene.Add(Thing("Brass", Solids.Ball, Paint(0xE0B060, roughness: 0.9f - i * 0.2f, metal: 1),
                new(i * 1.1f - 4, 0.5f, 2.6f), Vector3.One));
        }
        scene.Add(Thing("Leaf", Solids.Ball, Paint(0x7FA83C, soft: 1), new(-4.6f, 0.4f, -1.4f), new(0.8f)));
        scene.Add(Thing("Glass", Solids.Ball, new("Standard") { ["_Colour"] = Colour.Hex(0x9FC8E0, 0.45f),
            ["_Roughness"] = 0.1f, Queue = RenderQueue.SeeThrough }, new(-3.4f, 0.4f, -1.4f), new(0.8f)));
    }

    static void AddLamps(Scene scene)
    {
        scene.Add(Thing("Wall", Solids.Box, s_stone, new(0, 0, 6), new(9, 2.6f, 0.4f)));
        scene.Add(new("Lamp", at: new(-2.5f, 1.2f, 5))
        {
            new Light { Kind = LightKind.Point, Colour = Colour.Hex(0xFFB060), Power = 6, Range = 3, Shadows = true },
        });
        scene.Add(new("Spot", at: new(2, 2.2f, 3.4f), turn: Angles.FromEuler(new(22, 0, 0)))
        {
            new Light { Kind = LightKind.Spot, Colour = Colour.Hex(0x80B0FF), Power = 8, Range = 6, Angle = 50, Shadows = true },
        });
    }

    static void AddPegs(Scene scene)
    {
        for (int i = 0; i < 4; i++) scene.Add(Thing("Peg", Solids.Box, s_wood, new(i * 1.2f - 2.6f, 0, 5.4f), new(0.08f, 0.9f, 0.08f)));
    }

    /// <summary>A post of its own for each distance: round, then square, then gone.</summary>
    static void AddDetail(Scene scene)
    {
        for (int i = 0; i < 14; i++)
        {
            var near = new MeshRenderer { Mesh = Solids.Ball, Materials = { s_stone } };
            var far = new MeshRenderer { Mesh = Solids.Box, Materials = { s_stone } };
            scene.Add(new("Marker", at: new(7.5f, 0.5f, i * 5 - 5))
            {
                near, far, new DetailLevels { Levels = [(0.09f, [near]), (0.02f, [far])] },
            });
        }
    }

    /// <summary>A second camera shows the scene from above on a board.</summary>
    static void AddMirror(Scene scene)
    {
        var picture = new RenderTexture(256, 256, depthBits: 24);
        scene.Add(new("Above", at: new(0, 14, 0), turn: Angles.FromEuler(new(90, 0, 0))) {
            new Camera { Target = picture, Orthographic = true, Size = 8 } });
        scene.Add(Thing("Board", Solids.Box, new("Plain") { MainTexture = picture }, new(4.2f, 0.3f, -1), new(1.6f, 1.6f, 0.08f)));
    }

    /// <summary>Things of one layer are drawn once more, over all that hides them.</summary>
    static void AddMarked(Scene scene)
    {
        var hidden = Thing("Hidden", Solids.Ball, s_wood, new(3.6f, 0.6f, 7.5f), new(1.2f));
        hidden.Layer = Layers.Number("Marked");
        scene.Add(hidden);
        var mark = new RedrawFeature
        {
            Name = "Mark", When = PassTime.BeforeSeeThrough, Layers = Layers.Mask("Marked"),
            Instead = new("Plain") { ["_Colour"] = Colour.Hex(0xFF70A0, 0.5f), ["_ZTest"] = 5, Queue = RenderQueue.SeeThrough },
        };
        RenderFeature.All.Add(mark);
        mark.Use();
    }

    static Material Paint(uint colour, float roughness = 0.9f, float metal = 0, float soft = 0) =>
        new("Standard") { ["_Colour"] = Colour.Hex(colour), ["_Roughness"] = roughness, ["_Metal"] = metal, ["_Soft"] = soft };

    static SceneObject Thing(string name, Mesh mesh, Material material, Vector3 at, Vector3 size)
    {
        var thing = new SceneObject(name, at) { new MeshRenderer { Mesh = mesh, Materials = { material } } };
        thing.Transform.LocalScale = size;
        return thing;
    }
}
