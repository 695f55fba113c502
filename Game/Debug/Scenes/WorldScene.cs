namespace Game;

/// <summary>Ground to try a horse's motor on, ridden with W, A, S, D and space: `./play --scene World`.</summary>
static class WorldScene
{
    const float LandSize = 240;

    static readonly Material s_grass = Paint(0x6F8F45), s_wood = Paint(0x9A6B42), s_stone = Paint(0xA8A299), s_clay = Paint(0xC9744B);

    [Scene("World")]
    static void Build(Scene scene)
    {
        scene.Add(new("Sun", turn: Angles.FromEuler(new(42, 140, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8), Power = 3, Shadows = true },
        });
        var land = Solids.Grid(1, 480, (_, u, v) => LandAt((u - 0.5f) * LandSize, (v - 0.5f) * LandSize));
        scene.Add(new("Land") { new MeshRenderer { Mesh = land, Materials = { s_grass } }, new MeshCollider { Mesh = land } });

        Slopes(scene);
        Kerbs(scene);
        Fences(scene);
        Walls(scene);
        Horse(scene);
    }

    /// <summary>Hills to the west, ditches across the north, and level ground around the middle.</summary>
    static (Vector3 Place, Vector3 Normal) LandAt(float x, float z)
    {
        var slope = new Vector3(Height(x - 0.1f, z) - Height(x + 0.1f, z), 0.2f, Height(x, z - 0.1f) - Height(x, z + 0.1f));
        return (new(x, Height(x, z), z), Vector3.Normalize(slope));
    }

    static float Height(float x, float z)
    {
        float hills = 2.5f + 2 * MathF.Sin(x * 0.13f) + 1.5f * MathF.Cos(z * 0.17f) + 0.15f * MathF.Sin(x + 2 * z);
        hills *= Math.Clamp((-x - 30) / 15, 0, 1);
        return hills - Ditch(z, 50, 2.4f, 0.6f) - Ditch(z, 60, 4, 1.2f) - Ditch(z, 72, 5, 2.5f);
    }

    /// <summary>The last one is too steep to climb: it has to be jumped.</summary>
    static float Ditch(float z, float middle, float width, float depth) =>
        depth * Math.Clamp(1.5f - 3 * MathF.Abs(z - middle) / width, 0, 1);

    /// <summary>From 10 to 60 degrees, side by side.</summary>
    static void Slopes(Scene scene)
    {
        for (int i = 1; i <= 6; i++)
        {
            var turn = Angles.FromEuler(new(-10 * i, 0, 0));
            var foot = new Vector3(20 + 8 * i, 0, 20);
            Block(scene, "Slope", i < 5 ? s_clay : s_stone, foot + Vector3.Transform(new(0, -1, 6), turn), new(8, 1, 12), turn);
        }
    }

    /// <summary>Steps of 10 to 50 cm.</summary>
    static void Kerbs(Scene scene)
    {
        for (int i = 1; i <= 5; i++) Block(scene, "Kerb", s_stone, new(20 + 8 * i, 0, -15), new(8, 0.1f * i, 8));
        for (int i = 0; i < 12; i++) Block(scene, "Stair", s_stone, new(76, 0, -20 + i * 0.6f), new(8, 0.2f * (i + 1), 0.6f));
    }

    static void Fences(Scene scene)
    {
        for (int i = 0; i < 4; i++)
        {
            float z = 15 + i * 8;
            for (int post = -2; post <= 2; post++) Block(scene, "Post", s_wood, new(post * 2, 0, z), new(0.15f, 1.2f, 0.15f));
            for (int rail = 1; rail <= 2; rail++) Block(scene, "Rail", s_wood, new(0, rail * 0.5f, z), new(8, 0.12f, 0.06f));
        }
    }

    /// <summary>A funnel, a zigzag and a gap that is just wide enough.</summary>
    static void Walls(Scene scene)
    {
        Block(scene, "Wall", s_stone, new(-4, 0, -30), new(0.5f, 2, 20), Angles.Yaw(20));
        Block(scene, "Wall", s_stone, new(4, 0, -30), new(0.5f, 2, 20), Angles.Yaw(-20));
        for (int i = 0; i < 6; i++)
            Block(scene, "Zigzag", s_stone, new(-16, 0, -20 - 4 * i), new(0.5f, 2, 5.5f), Angles.Yaw(i % 2 * 90 - 45));
        Block(scene, "Gap", s_stone, new(-26.5f, 0, -20), new(10, 2, 0.5f));
        Block(scene, "Gap", s_stone, new(-37.5f, 0, -20), new(10, 2, 0.5f));
    }

    static void Horse(Scene scene)
    {
        scene.Add(new("Horse", layer: "Horse")
        {
            new CapsuleMotor { Centre = new(0, 1.1f, 0), Radius = 0.45f, Height = 1.8f }.As(out var motor),
            new TestRider { Motor = motor },
            Part("Body", s_wood, new(0, 1, 0), new(0.6f, 0.7f, 1.5f)),
            Part("Neck", s_wood, new(0, 1.5f, 0.85f), new(0.3f, 0.8f, 0.35f)),
            Part("Head", s_wood, new(0, 2.1f, 1.05f), new(0.25f, 0.3f, 0.7f)),
            Leg(-0.2f, 0.6f), Leg(0.2f, 0.6f), Leg(-0.2f, -0.6f), Leg(0.2f, -0.6f),
        });
        scene.Add(new("Eye", at: new(0, 3, -7)) { new Camera { OnScreen = true }, new TestEye { Horse = motor.Transform } });
    }

    static void Block(Scene scene, string name, Material material, Vector3 at, Vector3 size, Quaternion? turn = null)
    {
        var block = new SceneObject(name, at, turn)
        {
            new MeshRenderer { Mesh = Solids.Box, Materials = { material } },
            new BoxCollider { Centre = new(0, 0.5f, 0) },
        };
        block.Transform.LocalScale = size;
        scene.Add(block);
    }

    static SceneObject Part(string name, Material material, Vector3 at, Vector3 size)
    {
        var part = new SceneObject(name, at) { new MeshRenderer { Mesh = Solids.Box, Materials = { material } } };
        part.Transform.LocalScale = size;
        return part;
    }

    static SceneObject Leg(float x, float z) => Part("Leg", s_clay, new(x, 0, z), new(0.14f, 1.05f, 0.14f));

    static Material Paint(uint colour) => new("Standard") { ["_Colour"] = Colour.Hex(colour) };
}
