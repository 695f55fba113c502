namespace Game;

/// <summary>Every kind of renderer, light and feature at once: `./play --scene Picture`.</summary>
static class PictureScene
{
    static readonly Material s_grass = new("Standard") { ["_Colour"] = Colour.Hex(0x6F8F45) };
    static readonly Material s_wood = new("Standard") { ["_Colour"] = Colour.Hex(0x9A6B42) };
    static readonly Material s_clay = new("Standard") { ["_Colour"] = Colour.Hex(0xC9744B), ["_Roughness"] = 0.35f };
    static readonly Material s_brass = new("Standard") { ["_Colour"] = Colour.Hex(0xE0B060), ["_Roughness"] = 0.3f, ["_Metal"] = 1f };

    [Scene("Picture High")]
    static void BuildHigh(Scene scene)
    {
        Quality.Current = 2;
        Build(scene);
    }

    [Scene("Picture")]
    static void Build(Scene scene)
    {
        scene.Add(new("Sun", turn: Angles.FromEuler(new(38, 40, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8), Power = 3, Shadows = true },
        });
        scene.Add(new("Eye", at: new(0, 2.6f, -9), turn: Angles.FromEuler(new(8, 0, 0))) { new Camera { OnScreen = true } });
        scene.Add(Thing("Floor", Solids.Floor, s_grass, Vector3.Zero, new(600, 1, 600)));
        scene.Add(Thing("Clay", Solids.Ball, s_clay, new(-1.5f, 0.75f, 0), new(1.5f)));
        scene.Add(Thing("Brass", Solids.Ball, s_brass, new(1, 0.5f, -1), new(1)));
        for (int i = 0; i < 40; i++) scene.Add(Thing("Post", Solids.Box, s_wood, new(i % 2 * 6 - 3, 0, i / 2 * 6 - 4), new(0.25f, 1.4f, 0.25f)));
    }

    static SceneObject Thing(string name, Mesh mesh, Material material, Vector3 at, Vector3 size)
    {
        var thing = new SceneObject(name, at) { new MeshRenderer { Mesh = mesh, Materials = { material } } };
        thing.Transform.LocalScale = size;
        return thing;
    }
}
