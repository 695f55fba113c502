namespace Content.Valley;

/// <summary>Objects for the ranch and the village.</summary>
static class Yardware
{
    /// <summary>A round bale on its side, with visible rings at both ends.</summary>
    public static Model Bale(int detail)
    {
        var model = new Model { HidesWhole = true };
        int sides = detail == 0 ? 16 : 8, rings = detail == 0 ? 5 : 1;
        var straw = Paint.Straw * 1.04f;
        model.Tube([new(-0.6f, 0.62f, 0, 0.62f), new(-0.52f, 0.62f, 0, 0.7f), new(0.52f, 0.62f, 0, 0.7f), new(0.6f, 0.62f, 0, 0.62f)],
            sides,
            Skin.Straw, straw);
        foreach (int end in (int[])[-1, 1])
            for (int ring = 0; ring < rings; ring++)
                model.Tube([new(end * 0.6f, 0.62f, 0, 0.62f * (rings - ring) / rings), new(end * 0.62f, 0.62f, 0,
                    0.62f * (rings - ring - 0.99f) / rings)], sides,
                    Skin.Stone, straw * (0.98f - 0.1f * (ring % 2)));
        for (int twine = -1; twine <= 1 && detail == 0; twine++)
            model.Tube([new(twine * 0.3f - 0.01f, 0.62f, 0, 0.704f), new(twine * 0.3f + 0.01f, 0.62f, 0, 0.704f)],
                sides, Skin.Plain, Paint.Thatch * 0.8f);
        return model;
    }

    public static Model Bench(int detail)
    {
        var model = new Model();
        var wood = Paint.Weathered * 1.1f;
        for (int slat = -1; slat <= 1; slat++) model.Box(new(0, 0.46f, slat * 0.15f), new(1.7f, 0.04f, 0.13f), Skin.Timber, wood);
        foreach (float y in (float[])[0.66f, 0.84f]) model.Box(new(0, y, -0.12f - y * 0.15f), new(1.7f, 0.13f, 0.035f), Skin.Timber, wood);
        foreach (float x in (float[])[-0.76f, 0.76f])
        {
            model.Beam(new(x, -0.25f, -0.16f), new(x, 0.9f, -0.29f), 0.032f, Skin.Timber, Paint.Oak);
            model.Box(new(x, 0.2f, 0.18f), new(0.065f, 0.9f, 0.065f), Skin.Timber, Paint.Oak);
            model.Box(new(x, 0.66f, -0.01f), new(0.08f, 0.04f, 0.52f), Skin.Timber, Paint.Oak);
        }
        return model;
    }

    /// <summary>A table with two benches and a tablecloth.</summary>
    public static Model Picnic(int detail)
    {
        var model = new Model();
        model.Box(new(0, 0.74f, 0), new(1.9f, 0.06f, 0.8f), Skin.Planks, Paint.Weathered * 1.05f, 0.4f);
        model.Box(new(0.25f, 0.775f, 0), new(1.0f, 0.015f, 0.82f), Skin.Plain, new(214, 120, 104));
        foreach (int side in (int[])[-1, 1])
        {
            model.Box(new(0, 0.44f, side * 0.72f), new(1.9f, 0.05f, 0.26f), Skin.Planks, Paint.Weathered, 0.4f);
            model.Box(new(side * 0.7f, 0.38f, 0), new(0.05f, 0.08f, 1.65f), Skin.Timber, Paint.Oak);
            foreach (int leg in (int[])[-1, 1])
                model.Beam(new(side * 0.75f, -0.2f, leg * 0.7f), new(side * 0.75f, 0.7f, leg * 0.25f), 0.035f, Skin.Timber, Paint.Oak);
        }
        if (detail == 0) model.Lump(new(0.25f, 0.86f, 0), new(0.16f, 0.09f, 0.16f), 5, 0, 1, Skin.Plain, new(170, 110, 66),
            new(246, 226, 190));
        return model;
    }

    /// <summary>A lantern on a post, which glows in the dark.</summary>
    public static Model Lamp(int detail)
    {
        var model = new Model();
        model.Slab(new(0, -0.3f, 0), new(0.12f, 3.25f, 0.12f), Paint.Oak * 0.85f, Skin.Timber, 0.04f);
        model.Plank(new(0, 2.75f, 0), new(0.55f, 2.75f, 0), 0.06f, 0.06f, Paint.Oak * 0.85f);
        model.Plank(new(0, 2.4f, 0), new(0.3f, 2.73f, 0), 0.045f, 0.045f, Paint.Oak * 0.85f);
        model.Lantern(new(0.46f, 2.72f, 0));
        return model;
    }

    /// <summary>Small flags on a line between two posts that are nine metres apart.</summary>
    public static Model Bunting(int detail)
    {
        var model = new Model();
        const int flags = 15;
        static Vector3 Line(float t) => new((t - 0.5f) * 9, 4.3f - 0.75f * (1 - 4 * (t - 0.5f) * (t - 0.5f)), 0);
        foreach (float side in (float[])[-4.5f, 4.5f])
            model.Stem([new(side, -0.15f, 0, 0.07f), new(side, 4.3f, 0, 0.06f), new(side, 4.35f, 0, 0.005f)], detail == 0 ? 8 : 4,
                Skin.Plain, Paint.Cream * 0.95f);
        Span<Vector3> colours = [new(206, 84, 70), new(240, 226, 196), new(96, 132, 150), new(232, 180, 84)];
        for (int i = 0; i < flags; i++)
        {
            Vector3 a = Line((i + 0.1f) / flags), b = Line((i + 0.9f) / flags),
                tip = (a + b) / 2 - new Vector3(0, 0.5f, 0.06f * (i % 3 - 1));
            if (detail == 0) model.Tube([new(Line(i / (float)flags), 0.012f), new(Line((i + 1f) / flags), 0.012f)], 3, Skin.Plain,
                Paint.Cream);
            model.Quad(a, tip, tip, b, Skin.Plain, colours[i % 4]);
            model.Quad(b, tip, tip, a, Skin.Plain, colours[i % 4]);
        }
        return model;
    }

    /// <summary>A stack of split logs.</summary>
    public static Model Woodpile(int detail)
    {
        var model = new Model();
        if (detail > 0)
        {
            model.Box(new(0, 0.5f, 0), new(2.4f, 1, 0.7f), Skin.Masonry, Paint.Cut, 0.6f);
            return model;
        }
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 11 - row % 2; i++)
            {
                var at = new Vector3((i - 5 + row % 2 * 0.5f) * 0.215f, 0.1f + row * 0.19f, 0);
                model.Tube([new(at - Vector3.UnitZ * 0.36f, 0.01f), new(at - Vector3.UnitZ * 0.35f, 0.105f),
                    new(at + Vector3.UnitZ * 0.35f, 0.105f), new(at + Vector3.UnitZ * 0.36f, 0.01f)], 6, Skin.Plain,
                    Vector3.Lerp(Paint.Cut, Paint.Bark, 0.6f * LandNoise.Hash(i, row, 68)));
            }
        return model;
    }

    public static Model Barrel(int detail)
    {
        var model = new Model();
        model.Tube([new(0, 0, 0, 0.26f), new(0, 0.22f, 0, 0.33f), new(0, 0.6f, 0, 0.33f), new(0, 0.82f, 0, 0.26f), new(0, 0.8f, 0, 0.02f)],
            detail == 0 ? 12 : 6, Skin.Planks, Paint.Oak * 1.1f);
        foreach (float y in detail == 0 ? (float[])[0.22f, 0.55f] : [])
            model.Tube([new(0, y, 0, 0.335f), new(0, y + 0.05f, 0, 0.335f)], 12, Skin.Plain, Paint.Iron);
        return model;
    }

    /// <summary>A cart with two wheels, loaded with hay.</summary>
    public static Model HayCart(int detail)
    {
        var model = new Model { HidesWhole = true };
        Cart(model, detail, Paint.Oak * 1.05f);
        for (int i = 0; i < 12; i++)
            model.HayBale(i < 8 ? (i % 2 - 0.5f) * 0.93f : 0, i < 8 ? 1.12f : 1.5f, i < 8 ? (i / 2 - 1.5f) * 0.66f
                : (i - 9.5f) * 0.55f, i * 37 % 9 - 4, 1);
        return model;
    }

    /// <summary>Tamsa's cart, which is her shop and kitchen.</summary>
    public static Model SwapCart(int detail)
    {
        var model = new Model();
        Cart(model, detail, new(84, 118, 120));
        for (int side = 0; side < 2; side++)
        {
            using var _ = model.At(0, 0, 0, side * 180);
            foreach (int z in (int[])[-1, 1]) model.Box(new(0.92f, 1.9f, z * 1.5f), new(0.07f, 1.9f, 0.07f), Skin.Timber, Paint.Cream);
            for (int stripe = 0; stripe < 9; stripe++)
                Awning(model, (stripe - 4.5f) * 0.4f, stripe % 2 == 0 ? new(196, 92, 70) : Paint.Cream);
            model.Box(new(1.12f, 1.36f, 0), new(0.42f, 0.04f, 2.9f), Skin.Timber, Paint.Weathered);
            if (detail == 0) Wares(model, side);
        }
        return model;
    }

    /// <summary>Adds a stripe of the awning, which is visible from both sides.</summary>
    static void Awning(Model model, float z, Vector3 tint)
    {
        ReadOnlySpan<Vector3> fall = [new(0, 3.2f, 0), new(0.55f, 3.08f, 0), new(1.35f, 2.62f, 0),
            new(1.37f, 2.5f, 0), new(1.37f, 2.41f, 0.11f)];
        for (int i = 1; i < fall.Length; i++)
        {
            Vector3 a = Edge(fall[i], 1), b = Edge(fall[i], -1), c = Edge(fall[i - 1], -1), d = Edge(fall[i - 1], 1);
            model.Quad(a, b, c, d, Skin.Plain, tint);
            model.Quad(b, a, d, c, Skin.Plain, tint);
        }

        Vector3 Edge(Vector3 at, int side) => at with { Z = z + 0.2f + side * (0.2f - at.Z) };
    }

    /// <summary>
    /// Adds jars and baskets on the counter, and scarves on a line. The middle of the counter is free, as a jar there would seem to stand
    /// on Tamsa's head.
    /// </summary>
    static void Wares(Model model, int side)
    {
        ReadOnlySpan<Vector3> colours = [new(196, 64, 52), new(226, 180, 84), new(96, 140, 110), new(130, 96, 150), new(96, 132, 170)];
        for (int i = 0; i < 7; i++)
        {
            var (z, tint) = ((i - 3) * 0.39f, colours[(i + side * 2) % 5]);
            if (i % 2 == side) model.Box(new(0.9f, 2.38f, z), new(0.02f, 0.7f + i % 3 * 0.12f, 0.24f), Skin.Stone, tint * 1.1f, 4);
            if (i == 3) continue;
            if (i % 3 == 1) model.Tube([new(1.1f, 1.38f, z, 0.11f), new(1.1f, 1.52f, z, 0.17f), new(1.1f, 1.56f, z, 0.01f)],
                7, Skin.Straw, Paint.Thatch);
            else model.Tube([new(1.1f, 1.38f, z, 0.06f), new(1.1f, 1.5f, z, 0.11f), new(1.1f, 1.6f + i % 2 * 0.07f, z, 0.04f),
                new(1.1f, 1.7f, z, 0.05f)], 7, Skin.Glossy, tint);
        }
        model.Slab(new(0.3f, 1, 0.7f), new(0.7f, 0.7f, 0.9f), Paint.Oak, Skin.Timber);
    }

    static void Cart(Model model, int detail, Vector3 tint)
    {
        model.Box(new(0, 0.95f, 0), new(1.9f, 0.12f, 3.1f), Skin.Planks, tint, 0.35f);
        foreach (int side in (int[])[-1, 1])
        {
            model.Box(new(side * 0.95f, 1.15f, 0), new(0.07f, 0.42f, 3.1f), Skin.Planks, tint * 1.08f, 1.1f);
            model.Box(new(0, 1.15f, side * 1.55f), new(1.9f, 0.42f, 0.07f), Skin.Planks, tint * 1.08f, 1.1f);
            model.Beam(new(side * 0.6f, 0.86f, -1.5f), new(side * 0.45f, 0.8f, 3.1f), 0.04f, Skin.Timber, Paint.Oak);
            model.Beam(new(side * 0.5f, -0.3f, 1.45f), new(side * 0.5f, 0.85f, 1.35f), 0.035f, Skin.Timber, Paint.Oak);
            using (model.At(side * 1.08f, 0.62f, -0.2f)) model.Wheel(0.62f, detail);
        }
    }

    /// <summary>Adds a wheel with spokes on an axle along X.</summary>
    public static void Wheel(this Model model, float radius, int detail)
    {
        int parts = detail == 0 ? (int)(8 + radius * 14) / 2 * 2 : 8;
        var rim = new Vector4[parts + 1];
        using var _ = model.At(0, 0, 0, 90);
        for (int i = 0; i <= parts; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / parts);
            rim[i] = new(cos * radius * 0.93f, sin * radius * 0.93f, 0, 0.018f + radius * 0.055f);
            if (i < parts && (detail == 0 || i % 2 == 0))
                model.Tube([new(0, 0, 0, radius * 0.045f), rim[i] with { W = radius * 0.035f }], 3,
                Skin.Plain, Paint.Weathered);
        }
        model.Tube(rim, 4, Skin.Timber, Paint.Oak * 0.8f);
        model.Pole(new(0, 0, -radius * 0.2f), new(0, 0, radius * 0.2f), radius * 0.16f, 5, Paint.Iron, Skin.Plain);
    }
}
