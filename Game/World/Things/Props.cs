using System.Text.Json;
using Quorvik.Graphics;

/// <summary>Everything that can stand in the valley, ready to be put anywhere: `Props.Of("Barrel").Spawn(place, turn)`.</summary>
static class Props
{
    /// <summary>Large: whoever builds things has it unpacked before.</summary>
    public const string LeafPicture = "Valley/Leaves";
    /// <summary>Of a picture's height that one metre fills at one metre's distance, with the usual lens.</summary>
    const float Lens = 0.96f;

    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };
    static Material? s_leaves, s_common, s_birch, s_built;
    static Task<ThingKind[]>? s_kinds;

    /// <summary>All that the valley knows.</summary>
    public static ThingKind[] Kinds => Load().Result;

    /// <summary>Reads the kinds beside the game.</summary>
    public static Task<ThingKind[]> Load() => s_kinds ??= Begin(Bundle.Get<string>("Valley/Kinds"));
    static Task<ThingKind[]> Begin(string text) => 
        Beside.Ahead(() => JsonSerializer.Deserialize<ThingKind[]>(text, s_json)!);

    public static ThingKind Kind(string name) =>
        Array.Find(Kinds, kind => kind.Name == name) ?? throw new KeyNotFoundException($"The valley knows no \"{name}\".");

    /// <summary>What one of the templates below shows.</summary>
    public static ThingKind KindOf(Prefab template) => Kind(template.Name[(template.Name.IndexOf('/') + 1)..]);

    /// <summary>Solid and visible, with all that belongs to it.</summary>
    public static Prefab Of(string name) => Prefab.Of(Build, name);

    /// <summary>The same for building methods: one copy that has not entered a scene yet.</summary>
    [Prefab("Thing")]
    public static SceneObject Build(string name)
    {
        var thing = Visible(name);
        if (Kind(name).Solids.Length > 0) thing.Add(Solid(name));
        if (Kind(name).HasChimney) thing.Add(Smoke.Above(Bundle.Get<Mesh>(Kind(name).MeshName(0))));
        return thing;
    }

    /// <summary>All levels of detail of one thing, without anything solid.</summary>
    [Prefab("Picture")]
    public static SceneObject Visible(string name)
    {
        var kind = Kind(name);
        var thing = new SceneObject(name);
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

    /// <summary>What is solid of a thing, without a picture.</summary>
    [Prefab("Solid")]
    public static SceneObject Solid(string name)
    {
        var kind = Kind(name);
        var thing = new SceneObject(name, layer: kind.Solids[0].Kind switch
        {
            SolidKind.Post => SolidLayers.Slim,
            SolidKind.Jump => "Fence",
            _ => "Default",
        });
        foreach (var solid in kind.Solids)
            thing.Add(solid.Kind switch
            {
                SolidKind.Post => new CapsuleCollider
                {
                    Centre = solid.Centre, Radius = solid.Size.X, Height = solid.Size.Y + solid.Size.X * 2, Surface = solid.Surface,
                },
                SolidKind.Hull => new MeshCollider { Mesh = Bundle.Get<Mesh>(kind.HullName), Surface = solid.Surface },
                _ => new BoxCollider { Centre = solid.Centre, Size = solid.Size, Surface = solid.Surface },
            });
        return thing;
    }

    /// <summary>Of the finest grade, for close groups that come and go with the view.</summary>
    [Prefab("Prop")]
    public static SceneObject Small(string name)
    {
        var (kind, thing, renderers) = (Kind(name), Visible(name), new List<Renderer>());
        thing.GetAllBelow(renderers);
        foreach (var renderer in renderers) renderer.CastsShadow = kind.Shadows;
        thing.Add(new StaticProp { CullingGroupID = ValleyProps.GroupOf(kind) });
        return thing;
    }

    /// <summary>How thousands of a kind are drawn: at most as far as the profile says, and with its own shadows and far card.</summary>
    public static InstanceProfile ProfileOf(Prefab template, InstanceProfile profile)
    {
        var kind = KindOf(template);
        float far = MathF.Min(kind.Reaches[^1], profile.Distance);
        float fade = MathF.Min(far * 0.06f, profile.Fade);
        return profile with { Distance = far, Fade = fade, Shadows = kind.Shadows, FarCard = kind.HasFarCard };
    }

    /// <summary>Reads what a template is made of beside the game.</summary>
    public static async Task LoadMeshes(Prefab template)
    {
        var kind = KindOf(template);
        for (int i = 0; i < kind.Levels; i++) await Bundle.Prepare<Mesh>(kind.MeshName(i));
        if (Array.Exists(kind.Solids, solid => solid.Kind == SolidKind.Hull)) await Bundle.Prepare<Mesh>(kind.HullName);
    }

    static Material Leaves => s_leaves ??= new("Land/Leaves") { MainTexture = Bundle.Get<Texture>(LeafPicture) };
    static Material Common => s_common ??= new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("Valley/Patterns") };
    static Material Birch => s_birch ??= new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("Valley/BirchPatterns") };
    static Material Built => s_built ??= new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("Valley/BuiltPatterns") };

    [AtStart]
    static void Reset()
    {
        s_kinds = null;
        s_leaves = s_common = s_birch = s_built = null;
    }
}
