namespace Game;

/// <summary>A small made-up land for looking at ground, grass, trees and water without baked content.</summary>
static class TestLand
{
    public const float Side = 1024, Tall = 160, LakeLevel = 20;
    const int Samples = 1025, Weights = 513;

    public static TerrainData Build()
    {
        var data = new TerrainData(new(Side, Tall, Side), Samples, Weights);
        data.Layers.Add(new("Meadow", Colour.Hex(0x6E7F48), 1));
        data.Layers.Add(new("Rock", Colour.Hex(0x8E8980), 0.1f));
        data.Layers.Add(new("Dirt", Colour.Hex(0xA0886B), 0.35f));
        data.Grass.Add(new(GrassShape.Blades));
        data.Grass.Add(new(GrassShape.Blossoms) { Size = 0.05f });
        data.Grass.Add(new(GrassShape.Blossoms) { Size = 0.045f, Colour = Colour.Hex(0xF5CF3A), Heart = Colour.Hex(0xC98A1B) });
        for (int i = 0; i < Samples * Samples; i++)
            data.Heights[i] = HeightAt(i % Samples - Side / 2, i / Samples - Side / 2) / Tall;
        for (int i = 0; i < Weights * Weights; i++) Cover(data, i);
        data.MixColours();
        for (int i = 0; i < Samples * Samples; i++) Patch(ref data.Colours[i], i % Samples, i / Samples);
        data.Apply();
        return data;
    }

    /// <summary>A bowl with hills around it, and a lake in the south.</summary>
    public static float HeightAt(float x, float z)
    {
        float away = new Vector2(x, z).Length() / (Side / 2);
        float rim = Math.Clamp((away - 0.45f) * 2, 0, 1);
        float hills = Noise(x / 140, z / 140) * 0.6f + Noise(x / 60 + 9, z / 60) * 0.25f + Noise(x / 22, z / 22 + 5) * 0.08f;
        float lake = Math.Clamp(1.6f - new Vector2(x - 40, z + 160).Length() / 60, 0, 1);
        return 22 + hills * (12 + 110 * rim * rim) - lake * 9;
    }

    static void Cover(TerrainData data, int i)
    {
        float x = (i % Weights) * Side / (Weights - 1) - Side / 2, z = i / Weights * Side / (Weights - 1) - Side / 2;
        float height = HeightAt(x, z), steep = MathF.Abs(HeightAt(x + 2, z) - height) + MathF.Abs(HeightAt(x, z + 2) - height);
        float rock = Math.Clamp(steep * 1.2f - 1, 0, 1);
        float trail = Math.Clamp(2.2f - MathF.Abs(x - 30 * MathF.Sin(z / 50)), 0, 1) * (1 - rock);
        float shore = Math.Clamp((LakeLevel + 0.7f - height) * 2, 0, 1);
        float dirt = MathF.Max(trail, shore);
        data.Weights(1)[i] = (byte)(rock * (1 - dirt) * 255);
        data.Weights(2)[i] = (byte)(dirt * 255);
        data.Weights(0)[i] = (byte)((1 - rock) * (1 - dirt) * 255);
        data.Density(0)[i] = 255;
        data.Density(1)[i] = (byte)(Math.Clamp(Noise(x / 25, z / 25) * 4 - 2, 0, 1) * 255);
        data.Density(2)[i] = (byte)(Math.Clamp(Noise(x / 25 + 50, z / 25) * 4 - 2, 0, 1) * 255);
    }

    static void Patch(ref Colour32 colour, int x, int z)
    {
        float tone = 0.88f + 0.24f * Noise(x / 30f, z / 30f),
            dry = Math.Clamp(Noise(x / 90f + 20, z / 90f) * 2 - 0.8f, 0, 1) * colour.A / 255f;
        var seen = (Colour)colour;
        colour = new Colour(seen.R * tone + dry * 0.12f, seen.G * tone + dry * 0.05f, seen.B * tone, seen.A);
    }

    /// <summary>Soft random heights from 0 to 1.</summary>
    public static float Noise(float x, float z)
    {
        int ix = (int)MathF.Floor(x), iz = (int)MathF.Floor(z);
        float u = x - ix, v = z - iz;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        return float.Lerp(float.Lerp(Any(ix, iz), Any(ix + 1, iz), u), float.Lerp(Any(ix, iz + 1), Any(ix + 1, iz + 1), u), v);
    }

    static float Any(int x, int z)
    {
        uint hash = (uint)(x * 374761393 + z * 668265263);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xFFFF) / 65535f;
    }
}
