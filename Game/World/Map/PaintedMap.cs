/// <summary>
/// The dale as a painted map, flat on the ground: one metre of the valley is one metre of the map, and it is sharp from any height. It lies
/// on a layer of its own, which no camera of the valley sees.
/// </summary>
static class PaintedMap
{
    public const string Bundle = "map", Washes = "Map/Washes", Shores = "Map/Shores", Trails = "Map/Trails", Signs = "Map/Signs",
        SheetCount = "Map/Sheets",
        Clouds = "Map/Clouds", Rockfall = "Map/Rockfall", Hollow = "Map/Hollow";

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
                new SceneObject("Hollow", new(0, -AboveLand / 2, 0))
                {
                    // Bare hills: without its other pictures the painting has neither trails nor water.
                    new MeshRenderer
                    {
                        Mesh = Engine.Bundle.Get<Mesh>(Hollow), Materials = { new("Map/Land") { ["_Washes"] = textures[0] } },
                        CastsShadow = false,
                    },
                },
                new GoneWithPoint(Barrier.RockfallPoint),
            });
        map.MoveToLayer(Layers.Number("Map"));
        return map;
    }

    static Mesh Sheet() => Squares([new(-PaperHalf)], PaperHalf * 2);

    /// <summary>Pieces of the painting, by their south-western corners.</summary>
    public static Mesh Squares(ReadOnlySpan<Vector2> corners, float side)
    {
        var mesh = new Mesh();
        mesh.Resize(corners.Length * 4, corners.Length * 6, VertexParts.Positions | VertexParts.Uv0 | VertexParts.Indices);
        ReadOnlySpan<uint> order = [0, 3, 1, 1, 3, 2];
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            var corner = corners[i / 4] + new Vector2(i % 4 is 1 or 2 ? side : 0, i % 4 >= 2 ? side : 0);
            mesh.Positions[i] = new(corner.X, 0, corner.Y);
            mesh.Uv(0)[i] = new(corner / Half / 2 + new Vector2(0.5f), 0, 0);
        }
        for (int i = 0; i < mesh.Indices.Length; i++) mesh.Indices[i] = order[i % 6] + (uint)(i / 6 * 4);
        mesh.FitBounds();
        return mesh;
    }

    [AtStart]
    static void Reset() => s_textures = null;
}
