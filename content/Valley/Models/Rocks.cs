namespace Content.Valley;

/// <summary>Stones, from pebbles to large rocks.</summary>
static class Rocks
{
    public static Model Stones(int detail)
    {
        var model = new Model();
        int rings = detail == 0 ? 9 : 5;
        model.Lump(new(0, 0.25f, 0), new(0.85f, 0.62f, 0.68f), rings, 0.34f, 3, Skin.Rock, Paint.Rock, Paint.Moss);
        model.Lump(new(0.75f, 0.1f, 0.35f), new(0.36f, 0.3f, 0.3f), rings - 2, 0.34f, 4, Skin.Rock, Paint.Rock * 0.95f, Paint.Moss);
        return model;
    }

    public static Model Boulder(int detail)
    {
        var model = new Model();
        int rings = detail == 0 ? 9 : 5;
        model.Lump(new(0, 0.9f, 0), new(1.7f, 1.9f, 1.4f), rings + 1, 0.38f, 8, Skin.Rock, Paint.Rock, Paint.Moss);
        model.Lump(new(1.35f, 0.4f, 0.5f), new(1.1f, 1.0f, 1.0f), rings, 0.38f, 12, Skin.Rock, Paint.Rock * 0.96f, Paint.Moss);
        model.Lump(new(-1.2f, 0.2f, 0.8f), new(0.8f, 0.6f, 0.7f), rings - 1, 0.38f, 15, Skin.Rock, Paint.Rock * 1.03f, Paint.Moss);
        return model;
    }

    /// <summary>Three tall rocks that lean on each other, for steep places.</summary>
    public static Model Crag(int detail)
    {
        var model = new Model();
        int rings = detail == 0 ? 10 : 6;
        var grey = Paint.Rock * 0.94f;
        model.Lump(new(0, 2.2f, 0), new(2.6f, 4.4f, 2.2f), rings, 0.42f, 31, Skin.Rock, grey, Paint.Rock * 1.08f);
        model.Lump(new(2.1f, 1.0f, 0.6f), new(1.9f, 2.9f, 1.8f), rings, 0.42f, 34, Skin.Rock, grey * 1.04f, Paint.Rock * 1.08f);
        model.Lump(new(-1.8f, 0.6f, 1.0f), new(1.7f, 2.0f, 1.6f), rings - 1, 0.42f, 38, Skin.Rock, grey * 0.96f, Paint.Moss);
        return model;
    }

    /// <summary>A knee-high upright stone.</summary>
    public static Model RingStone(int detail)
    {
        var model = new Model { Pose = Matrix4x4.CreateRotationZ(0.1f) };
        model.Lump(new(0, 0.42f, 0), new(0.42f, 0.78f, 0.3f), detail == 0 ? 9 : 5, 0.3f, 51, Skin.Rock, Paint.Rock * 1.15f, Paint.Moss);
        return model;
    }

    public static Model Pebbles(int detail)
    {
        var model = new Model();
        for (int i = 0; i < 6; i++)
            model.Lump(new(MathF.Cos(i * 2.4f) * 0.2f * i, 0.05f, MathF.Sin(i * 2.4f) * 0.2f * i),
                new Vector3(0.27f, 0.16f, 0.21f) * (1.1f - i * 0.1f), detail == 0 ? 5 : 3, 0.25f, 20 + i,
                Skin.Rock, Paint.Rock * (0.92f + 0.05f * i), Paint.Rock * 1.08f);
        return model;
    }

    /// <summary>The rockfall, which no horse can pass.</summary>
    public static Model Rockfall(int detail)
    {
        var model = new Model();
        for (int i = 0; i < 11; i++)
        {
            float x = (i - 5) * 1.05f, size = 1.1f + 0.9f * LandNoise.Hash(i, 1, 62);
            model.Lump(new(x, size * 0.55f + (i % 3 == 1 ? 1.4f : 0), (LandNoise.Hash(i, 2, 62) - 0.5f) * 2.2f),
                new(size, size * 0.95f, size * 0.9f), detail == 0 ? 8 : 5, 0.4f, 70 + i,
                Skin.Rock, Paint.Rock * (0.88f + 0.2f * LandNoise.Hash(i, 3, 62)), Paint.Rock * 1.05f);
        }
        return model;
    }
}
