using System.Text.Json;

/// <summary>Shows everything that stands in the valley, and makes it solid.</summary>
sealed class ValleyThings : Component
{
    /// <summary>Beyond this square nobody rides, so nothing needs to be solid there.</summary>
    const float SolidHalf = 545;
    /// <summary>Of a picture's height that one metre fills at one metre's distance, with the usual lens.</summary>
    const float Lens = 0.96f;

    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };

    readonly List<InstanceSet> m_sets = [];
    readonly Material m_leaves = new("Land/Leaves") { MainTexture = Bundle.Get<Texture>("Valley/Leaves") };
    readonly Material m_common = new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("Valley/Patterns") };
    readonly Material m_birch = new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("Valley/BirchPatterns") };

    protected override void OnCreate()
    {
        var kinds = JsonSerializer.Deserialize<ThingKind[]>(Bundle.Get<string>("Valley/Kinds"), s_json)!;
        var spots = Bundle.Get<ThingSpot[]>("Valley/Spots");
        var places = new List<Matrix4x4>[kinds.Length];
        for (int i = 0; i < places.Length; i++) places[i] = [];
        foreach (var spot in spots)
        {
            places[spot.Kind].Add(spot.Matrix);
            if (MathF.Max(MathF.Abs(spot.Place.X), MathF.Abs(spot.Place.Z)) < SolidHalf) Solidify(kinds[spot.Kind], spot);
        }
        for (int i = 0; i < kinds.Length; i++)
            if (places[i].Count > 0) m_sets.Add(Show(kinds[i], places[i]));
    }

    protected override void OnDestroy()
    {
        foreach (var set in m_sets) set.Dispose();
    }

    InstanceSet Show(ThingKind kind, List<Matrix4x4> places)
    {
        float far = kind.Reaches[^1];
        var set = new InstanceSet(Prefab.Of(() => Build(kind)), new(far, MathF.Min(far * 0.06f, 8), kind.Shadows, FarCard: kind.HasFarCard));
        set.Set([.. places]);
        return set;
    }

    /// <summary>All levels of detail of one thing.</summary>
    SceneObject Build(ThingKind kind)
    {
        var thing = new SceneObject(kind.Name);
        var levels = new (float, Renderer[])[kind.Levels];
        for (int i = 0; i < levels.Length; i++)
        {
            var mesh = Bundle.Get<Mesh>(kind.MeshName(i));
            var renderer = new MeshRenderer { Mesh = mesh };
            if (kind.HasSolid) renderer.Materials.Add(kind.Skin == ThingSkin.Birch ? m_birch : m_common);
            if (kind.HasLeaves) renderer.Materials.Add(m_leaves);
            thing.Add(renderer);
            levels[i] = (mesh.Bounds.Size.Length() * Lens / kind.Reaches[i], [renderer]);
        }
        thing.Add(new DetailLevels { Levels = levels });
        return thing;
    }

    void Solidify(ThingKind kind, in ThingSpot spot)
    {
        if (kind.Solids.Length == 0) return;
        var turn = Angles.Yaw(spot.Heading);
        foreach (var solid in kind.Solids)
        {
            var size = solid.Size * spot.Scale;
            var at = spot.Place + Vector3.Transform(solid.Centre * spot.Scale, turn);
            Owner.Add(solid.Kind switch
            {
                SolidKind.Post => new(kind.Name, at) { new CapsuleCollider { Radius = size.X, Height = size.Y + size.X * 2, Surface = solid.Surface } },
                SolidKind.Hull => new(kind.Name, spot.Place, turn) { new MeshCollider { Mesh = Bundle.Get<Mesh>(kind.HullName), Surface = solid.Surface } },
                // A horse judges a jump by where it stands and which way it looks.
                SolidKind.Jump => new(kind.Name, spot.Place, turn, "Fence") { new BoxCollider { Centre = solid.Centre * spot.Scale, Size = size, Surface = solid.Surface } },
                _ => new SceneObject(kind.Name, at, turn) { new BoxCollider { Size = size, Surface = solid.Surface } },
            });
        }
    }
}
