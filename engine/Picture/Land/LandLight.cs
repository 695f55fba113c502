namespace Engine;

/// <summary>What every shader may ask about the land below: heights, ground, and how far the sun reaches.</summary>
static class LandLight
{
    /// <summary>The sun may move so far, as the cosine of the angle, until the shadows of hills are worked out again.</summary>
    const float Near = 0.99985f;
    const string Name = "Land light";

    static Task<Texture>? s_grain;
    static Texture? s_light;
    static SunMap? s_map;
    static Terrain? s_land;
    static Vector3 s_sun;
    static int s_version;
    static Task<byte[]>? s_work;

    [AtStart]
    static void Begin()
    {
        s_work?.Wait();
        (s_land, s_map, s_work) = (null, null, null);
    }

    /// <summary>Paints the grain beside the start of the game.</summary>
    public static Task<Texture> Prepare() => s_grain ??= Beside.Ahead(Grain.Texture);

    public static void Fill(ref FrameBlock block)
    {
        block.LandMap = block.LandRange = default;
        if (Terrain.All.Count == 0) return;
        var land = Terrain.All[0];
        var foot = land.Transform.Position;
        var data = land.Data;
        // Samples lie on the edge of the land, those of a texture half a step inside of its own.
        float share = (data.Samples - 1f) / data.Samples, half = 0.5f / data.Samples;
        var scale = new Vector2(share / data.Size.X, share / data.Size.Z);
        block.LandMap = new(scale, half - foot.X * scale.X, half - foot.Z * scale.Y);
        block.LandRange = new(foot.Y, data.Size.Y, 1, 0);
        Follow(land, new(block.Sun.X, block.Sun.Y, block.Sun.Z));
    }

    public static void Use()
    {
        // Without a picture nobody needs the maps, which take as much memory as all else.
        if (!Gpu.Device.Draws) return;
        Prepare().Result.Use(GpuUnits.Grain, raw: true);
        var maps = Terrain.All.Count > 0 ? Terrain.All[0].Data.Maps : null;
        (maps?.Heights ?? Texture.Black).Use(GpuUnits.LandHeights, raw: true);
        (maps?.Ground ?? Texture.Grey).Use(GpuUnits.LandGround, raw: true);
        (maps?.Slopes ?? Texture.Grey).Use(GpuUnits.LandSlopes, raw: true);
        (maps != null && s_light != null ? s_light : Texture.White).Use(GpuUnits.LandLight, raw: true);
    }

    /// <summary>The first shadows are baked or ready before the first picture; later ones are worked out beside the game.</summary>
    static void Follow(Terrain land, Vector3 sun)
    {
        if (s_work != null)
        {
            if (!s_work.IsCompleted) return;
            Show(s_work.Result);
            s_work = null;
        }
        bool isNew = land != s_land || s_version != land.Data.Version;
        if (!isNew && Vector3.Dot(sun, s_sun) > Near) return;
        (s_land, s_sun, s_version) = (land, sun, land.Data.Version);
        if (isNew)
        {
            s_map = null;
            if (land.Data.Shadows is { } ready && Vector3.Dot(sun, ready.Sun) > Near)
            {
                Show(ready.Take());
                return;
            }
        }
        var map = s_map ??= new(land.Data);
        if (!isNew)
        {
            s_work = BakeBeside(map, sun);
            return;
        }
        map.Bake(sun, Environment.ProcessorCount);
        Show(map.Light);
    }

    /// <summary>A method of its own, for what a task captures is allocated even when none is started.</summary>
    static Task<byte[]> BakeBeside(SunMap map, Vector3 sun) => Beside.Ahead(() =>
    {
        map.Bake(sun, threads: 2);
        return map.Light;
    });

    /// <summary>Sends it at once: the map is soon written anew, and nobody keeps another copy.</summary>
    static void Show(byte[] light)
    {
        s_light?.Dispose();
        s_light = new(new(SunMap.Side, SunMap.Side, Format.Rgba8, Linear: true), light) { Name = Name, Wrap = Wrap.Clamp };
        s_light.Use(GpuUnits.LandLight, raw: true);
    }
}
