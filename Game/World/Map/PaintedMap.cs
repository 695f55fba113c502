/// <summary>
/// The painted map of the valley. It is a flat mesh in which a metre corresponds to a metre of the valley, so that the same positions can
/// be used. Its layer is visible only to the cameras of the maps.
/// </summary>
static class PaintedMap
{
    public const string Bundle = "map", Washes = "Map/Washes", Shores = "Map/Shores", Trails = "Map/Trails", Signs = "Map/Signs",
        SheetCount = "Map/Sheets",
        Clouds = "Map/Clouds", Rockfall = "Map/Rockfall", Hollow = "Map/Hollow";

    /// <summary>Half the side length of the painted area in metres; beyond it, there is only paper.</summary>
    public const float Half = 1024;
    /// <summary>Distance in metres up to which the textures contain the distance to shores and trails.</summary>
    public const float LineReach = 16;

    /// <summary>The scale in which the textures store the size of symbols.</summary>
    public const float BytesPerMetre = 24;

    const float PaperHalf = 6000, AboveLand = 0.5f;

    public static readonly uint Layer = Layers.Mask("Map");
    /// <summary>The lighting for cameras that show the map: without fog.</summary>
    public static readonly Lighting Light = new() { Fog = { On = false }, OverLand = false };

    public static string SheetName(int number) => $"Map/Sheet/{number}";

    static Task<Texture[]>? s_textures;

    /// <summary>Loads the large textures in the background.</summary>
    public static Task Load() => Textures;

    static Task<Texture[]> Textures => s_textures ??= LoadTextures();

    static async Task<Texture[]> LoadTextures()
    {
        var bundle = await Engine.Bundle.Open(Path.Combine(App.ContentFolder, $"{Bundle}.bundle"))
            ?? throw new InvalidOperationException("The bundle of the painted map isn't loaded.");
        var textures = await Task.WhenAll(new[] { Washes, Shores, Trails, Signs }.Select(name => bundle.LoadAsync<Texture>(name)));
        return [.. textures.Select(texture => texture ?? throw new InvalidOperationException("A part of the painted map is missing."))];
    }

    /// <summary>Builds the map. The textures must be loaded.</summary>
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
                    // Only the base texture is used here, so the hills are shown without trails and water.
                    new MeshRenderer
                    {
                        Mesh = Engine.Bundle.Get<Mesh>(Hollow), Materials = { new("Map/Land") { ["_Washes"] = textures[0] } },
                        CastsShadow = false,
                    },
                },
                new RemovedWithPoint(Barrier.RockfallPoint),
            });
        map.MoveToLayer(Layers.Number("Map"));
        return map;
    }

    static Mesh Sheet() => Squares([new(-PaperHalf)], PaperHalf * 2);

    /// <summary>Creates squares with their part of the painted map, from their south-western corners.</summary>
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
