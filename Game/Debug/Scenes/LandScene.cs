namespace Game;

/// <summary>Shows everything the engine draws outdoors on a land of its own.</summary>
static class LandScene
{
    [Scene("Land")]
    static void Build(Scene scene)
    {
        Lighting.World.Sky = new("Sky") { ["_Clouds"] = 0.5f };
        Lighting.World.Fog.On = true;
        Lighting.World.Fog.Mode = FogMode.Exponential;
        Lighting.World.Fog.Density = 0.0006f;
        Lighting.World.Fog.Colour = Colour.Hex(0xD8E6F2);
        scene.Add(new("Sun", turn: Angles.FromEuler(new(38, 220, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFF0D8), Power = 3, Shadows = true },
        });
        scene.Add(new("Ground", at: new(-TestLand.Side / 2, 0, -TestLand.Side / 2)) { new Terrain { Data = TestLand.Build() } });
        scene.Add(new("Lake") { new MeshRenderer { Mesh = Lake(), Materials = { new("Land/Water") } } });
        scene.Add(new("Petals", at: new(3, TestLand.HeightAt(3, -80) + 1, -80))
        {
            new ParticleEffect
            {
                Loops = true, Rate = 30, Life = 3, Speed = new(0.2f, 1), Gravity = new(0, -0.2f, 0), ColourA = Colour.Hex(0xF6B8C8),
            },
        });
        Plant();
        float height = TestLand.HeightAt(0, -100) + 2;
        scene.Add(new("Eye") { new Camera { OnScreen = true }, new CameraDriver() });
        scene.Add(new("View", at: new(0, height, -100), turn: Angles.FromEuler(new(4, 10, 0))) { new VirtualCamera() });
    }

    static void Plant()
    {
        var random = new Random(5);
        var places = new List<Matrix4x4>();
        while (places.Count < 6000)
        {
            float x = random.NextSingle() * 1000 - 500, z = random.NextSingle() * 1000 - 500, height = TestLand.HeightAt(x, z);
            float wood = TestLand.Noise(x / 70 + 7, z / 70);
            if (height < TestLand.LakeLevel + 1 || random.NextSingle() > (wood - 0.45f) * 3) continue;
            places.Add(Matrix4x4.CreateScale(0.7f + random.NextSingle() * 0.8f)
                * Matrix4x4.CreateRotationY(random.NextSingle() * 6) * Matrix4x4.CreateTranslation(x, height - 0.1f, z));
        }
        new InstanceSet(Prefab.Of(TestTree.Tree), new(2000, 8, FarCard: true)).Set(places.ToArray());
    }

    static Mesh Lake()
    {
        const int cells = 50, size = 4;
        var mesh = new Mesh();
        mesh.Resize((cells + 1) * (cells + 1), cells * cells * 6, VertexParts.Positions | VertexParts.Uv0);
        int next = 0;
        for (int i = 0; i < (cells + 1) * (cells + 1); i++)
        {
            int x = i % (cells + 1), z = i / (cells + 1);
            mesh.Positions[i] = new(40 + (x - cells / 2) * size, TestLand.LakeLevel, -160 + (z - cells / 2) * size);
            mesh.Uv(0)[i] = new(0.1f, 0.05f, 0, 0);
            if (x == cells || z == cells) continue;
            foreach (int corner in (ReadOnlySpan<int>)[0, cells + 1, 1, 1, cells + 1, cells + 2]) mesh.Indices[next++] = (uint)(i + corner);
        }
        mesh.FitBounds();
        mesh.Apply();
        return mesh;
    }
}
