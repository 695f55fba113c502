using System.Text.Json;

/// <summary>Everything that can stand in the valley, ready to be put anywhere: `Props.Of("Barrel").Spawn(place, turn)`.</summary>
static class Props
{
    /// <summary>Of a picture's height that one metre fills at one metre's distance, with the usual lens.</summary>
    const float Lens = 0.96f;

    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };
    static readonly Dictionary<string, Prefab> s_prefabs = [];
    static Material? s_leaves, s_common, s_birch, s_built;
    static Task<ThingKind[]>? s_kinds;

    /// <summary>In the order that the baked spots count them.</summary>
    public static ThingKind[] Kinds => Load().Result;

    /// <summary>Reads the kinds beside the game.</summary>
    public static Task<ThingKind[]> Load() => s_kinds ??= Begin(Bundle.Get<string>("Valley/Kinds"));
    static Task<ThingKind[]> Begin(string text) => Task.Run(() => JsonSerializer.Deserialize<ThingKind[]>(text, s_json)!);

    /// <summary>Solid and visible.</summary>
    public static Prefab Of(string name)
    {
        if (!s_prefabs.TryGetValue(name, out var prefab)) s_prefabs[name] = prefab = Prefab.Of(() => Build(name));
        return prefab;
    }

    /// <summary>The same for building methods: one copy that has not entered a scene yet.</summary>
    public static SceneObject Build(string name)
    {
        var kind = Array.Find(Kinds, kind => kind.Name == name) ?? throw new KeyNotFoundException($"The valley knows no \"{name}\".");
        var thing = Visible(kind);
        thing.Add(Solid(kind, default));
        return thing;
    }

    /// <summary>All levels of detail of one thing, without anything solid.</summary>
    public static SceneObject Visible(ThingKind kind)
    {
        var thing = new SceneObject(kind.Name);
        var levels = new (float, Renderer[])[kind.Levels];
        for (int i = 0; i < levels.Length; i++)
        {
            var mesh = Bundle.Get<Mesh>(kind.MeshName(i));
            var renderer = new MeshRenderer { Mesh = mesh };
            if (kind.HasSolid) renderer.Materials.Add(kind.Skin switch { ThingSkin.Birch => Birch, ThingSkin.Built => Built, _ => Common });
            if (kind.HasLeaves) renderer.Materials.Add(Leaves);
            thing.Add(renderer);
            levels[i] = (mesh.Bounds.Size.Length() * Lens / kind.Reaches[i], [renderer]);
        }
        thing.Add(new DetailLevels { Levels = levels });
        return thing;
    }

    /// <summary>What is solid of a thing that stands there.</summary>
    public static IEnumerable<SceneObject> Solid(ThingKind kind, ThingSpot spot)
    {
        float scale = spot.Scale == 0 ? 1 : spot.Scale;
        var turn = Angles.Yaw(spot.Heading);
        foreach (var solid in kind.Solids)
        {
            var size = solid.Size * scale;
            var at = spot.Place + Vector3.Transform(solid.Centre * scale, turn);
            yield return solid.Kind switch
            {
                SolidKind.Post => new(kind.Name, at, layer: SolidLayers.Slim)
                {
                    new CapsuleCollider { Radius = size.X, Height = size.Y + size.X * 2, Surface = solid.Surface },
                },
                SolidKind.Hull => new(kind.Name, spot.Place, turn) { new MeshCollider { Mesh = Bundle.Get<Mesh>(kind.HullName),
                    Surface = solid.Surface } },
                // A horse judges a jump by where it stands and which way it looks.
                SolidKind.Jump => new(kind.Name, spot.Place, turn,
                    "Fence") { new BoxCollider { Centre = solid.Centre * scale, Size = size, Surface = solid.Surface } },
                _ => new SceneObject(kind.Name, at, turn) { new BoxCollider { Size = size, Surface = solid.Surface } },
            };
        }
    }

    static Material Leaves => s_leaves ??= new("Land/Leaves") { MainTexture = Bundle.Get<Texture>("Valley/Leaves") };
    static Material Common => s_common ??= new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("Valley/Patterns") };
    static Material Birch => s_birch ??= new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("Valley/BirchPatterns") };
    static Material Built => s_built ??= new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("Valley/BuiltPatterns") };

    [AtStart]
    static void Reset()
    {
        s_prefabs.Clear();
        s_kinds = null;
        s_leaves = s_common = s_birch = s_built = null;
    }
}
