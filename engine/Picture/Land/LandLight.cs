namespace Engine;

/// <summary>Shader values and textures that describe the land: heights, ground, and shadows of hills.</summary>
static class LandLight
{
    /// <summary>The cosine of the angle by which the sun may move before the shadows of hills are computed again.</summary>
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

    /// <summary>Computes the noise textures on another thread during the start of the game.</summary>
    public static Task<Texture> Prepare() => s_grain ??= Beside.Ahead(Grain.Texture);

    public static void Fill(ref FrameBlock block)
    {
        block.LandMap = block.LandRange = default;
        if (Terrain.All.Count == 0) return;
        var land = Terrain.All[0];
        var foot = land.Transform.Position;
        var data = land.Data;
        // The first and last samples lie exactly on the edge of the land, but half a pixel inside the edge of a texture.
        float share = (data.Samples - 1f) / data.Samples, half = 0.5f / data.Samples;
        var scale = new Vector2(share / data.Size.X, share / data.Size.Z);
        block.LandMap = new(scale, half - foot.X * scale.X, half - foot.Z * scale.Y);
        block.LandRange = new(foot.Y, data.Size.Y, 1, 0);
        Follow(land, new(block.Sun.X, block.Sun.Y, block.Sun.Z));
    }

    public static void Use()
    {
        // Without drawing the textures aren't needed, and they use a lot of memory.
        if (!Gpu.Device.Draws) return;
        Prepare().Result.Use(GpuUnits.Grain, raw: true);
        var maps = Terrain.All.Count > 0 ? Terrain.All[0].Data.Maps : null;
        (maps?.Heights ?? Texture.Black).Use(GpuUnits.LandHeights, raw: true);
        (maps?.Ground ?? Texture.Grey).Use(GpuUnits.LandGround, raw: true);
        (maps?.Slopes ?? Texture.Grey).Use(GpuUnits.LandSlopes, raw: true);
        (maps != null && s_light != null ? s_light : Texture.White).Use(GpuUnits.LandLight, raw: true);
    }

    /// <summary>The first shadows have to be ready before the first picture; later ones are computed on another thread.</summary>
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

    /// <summary>A separate method, because the variables captured by the lambda would otherwise be allocated in every frame.</summary>
    static Task<byte[]> BakeBeside(SunMap map, Vector3 sun) => Beside.Ahead(() =>
    {
        map.Bake(sun, threads: 2);
        return map.Light;
    });

    /// <summary>Sends the texture at once, because the array is soon overwritten.</summary>
    static void Show(byte[] light)
    {
        s_light?.Dispose();
        s_light = new(new(SunMap.Side, SunMap.Side, Format.Rgba8, Linear: true), light) { Name = Name, Wrap = Wrap.Clamp };
        s_light.Use(GpuUnits.LandLight, raw: true);
    }
}
