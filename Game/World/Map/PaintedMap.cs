/// <summary>
/// The dale as a painted map, flat on the ground: one metre of the valley is one metre of the map, and it is sharp from any height. It lies
/// on a layer of its own, which no camera of the valley sees.
/// </summary>
static class PaintedMap
{
    public const string Bundle = "map", Washes = "Map/Washes", Shores = "Map/Shores", Trails = "Map/Trails", Signs = "Map/Signs",
        SheetCount = "Map/Sheets",
        Clouds = "Map/Clouds", Rockfall = "Map/Rockfall";

    /// <summary>Half the side of the painting; paper goes on beyond it.</summary>
    public const float Half = 1024;
    /// <summary>Metres from shores and trails that its lines know of.</summary>
    public const float LineReach = 16;

    /// <summary>How the sheets tell how large a sign is.</summary>
    public const float BytesPerMetre = 24;

    const float PaperHalf = 6000, AboveLand = 0.5f;

    public static readonly uint Layer = Layers.Mask("Map");
    /// <summary>For cameras that look at it: no air lies between.</summary>
    public static readonly Lighting Light = new() { Fog = { On = false }, OverLand = false };

    public static string SheetName(int number) => $"Map/Sheet/{number}";

    static Task<Texture[]>? s_textures;

    /// <summary>Large pictures, which are unpacked beside the game.</summary>
    public static Task Load() => Textures;

    static Task<Texture[]> Textures => s_textures ??= LoadTextures();

    static async Task<Texture[]> LoadTextures()
    {
        var bundle = await Engine.Bundle.Open(Path.Combine(App.ContentFolder, $"{Bundle}.bundle"))
            ?? throw new InvalidOperationException("The painted map has no bundle.");
        var textures = await Task.WhenAll(new[] { Washes, Shores, Trails, Signs }.Select(name => bundle.LoadAsync<Texture>(name)));
        return [.. textures.Select(texture => texture ?? throw new InvalidOperationException("The painted map is not whole."))];
    }

    /// <summary>All of it, once it is loaded.</summary>
    public static SceneObject Build()
    {
        var textures = Textures.Result;
        var land = new Material("Map/Land")
        {
            ["_Washes"] = textures[0], ["_Shores"] = textures[1], ["_Trails"] = textures[2], ["_Reach"] = LineReach,
        };
        var signs = new Material("Map/Signs")
        {
            MainTexture = textures[3], ["_Metres"] = byte.MaxValue / BytesPerMetre,
        };
        var map = new SceneObject("Painted map")
        {
            new SceneObject("Land") { new MeshRenderer { Mesh = Sheet(), Materials = { land }, CastsShadow = false } },
        };
        for (int i = 0; i < Engine.Bundle.Get<int[]>(SheetCount)[0]; i++)
            map.Add(new SceneObject("Signs", new(0, AboveLand, 0))
            {
                new MeshRenderer { Mesh = Engine.Bundle.Get<Mesh>(SheetName(i)), Materials = { signs }, CastsShadow = false },
            });
        if (PointOfInterestManager.Exists)
            map.Add(new SceneObject("Rockfall", new(0, AboveLand * 2, 0))
            {
                new MeshRenderer { Mesh = Engine.Bundle.Get<Mesh>(Rockfall), Materials = { signs }, CastsShadow = false },
                new GoneWithPoint(Barrier.RockfallPoint),
            });
        map.MoveToLayer(Layers.Number("Map"));
        return map;
    }

    static Mesh Sheet()
    {
        var mesh = new Mesh();
        mesh.Resize(4, 6, VertexParts.Positions | VertexParts.Uv0 | VertexParts.Indices);
        for (int i = 0; i < 4; i++)
        {
            var corner = new Vector2(i is 1 or 2 ? 1 : -1, i >= 2 ? 1 : -1) * PaperHalf;
            mesh.Positions[i] = new(corner.X, 0, corner.Y);
            mesh.Uv(0)[i] = new(corner / Half / 2 + new Vector2(0.5f), 0, 0);
        }
        ((ReadOnlySpan<uint>)[0, 3, 1, 1, 3, 2]).CopyTo(mesh.Indices);
        mesh.FitBounds();
        return mesh;
    }

    [AtStart]
    static void Reset() => s_textures = null;
}
