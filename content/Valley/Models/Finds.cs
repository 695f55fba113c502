namespace Content.Valley;

/// <summary>The pickups. They are enlarged, and float around their own centre.</summary>
static class Finds
{
    static readonly Vector3 s_grain = new(238, 200, 112), s_stalk = new(206, 186, 96), s_leaf = new(112, 158, 70),
        s_sun = new(255, 206, 44),
        s_white = new(250, 248, 240), s_red = new(214, 62, 70), s_brass = new(236, 180, 74), s_honey = new(246, 164, 36),
        s_ice = new(158, 218, 250), s_sky = new(86, 168, 232);

    /// <summary>A few ears of oats, tied together.</summary>
    public static Model Oats(int detail)
    {
        var model = new Model();
        int stalks = detail == 0 ? 9 : 5;
        for (int i = 0; i < stalks; i++)
        {
            var way = PointAround(i * 360f / stalks, i == 0 ? 0 : 0.24f + 0.05f * (i % 3));
            model.Tube([new(way * -0.4f + new Vector3(0, -0.46f, 0), 0.014f), new(way * 0.1f, 0.014f),
                new(way + new Vector3(0, 0.2f, 0), 0.01f)], 4, Skin.Plain, s_stalk);
            for (int grain = 0; grain < (detail == 0 ? 4 : 2); grain++)
                model.Lump(way * (1 + 0.12f * grain) + new Vector3(0.02f * (grain % 2), 0.18f + 0.09f * grain, 0),
                    new(0.05f, 0.085f, 0.05f), 3, 0, i, Skin.Plain, s_grain, s_white);
        }
        model.Tube([new(0, -0.16f, 0, 0.085f), new(0, -0.12f, 0, 0.10f), new(0, -0.08f, 0, 0.085f)], 8, Skin.Plain, s_red);
        return model;
    }

    public static Model Dandelion(int detail)
    {
        var model = new Model();
        model.Tube([new(0, -0.5f, 0, 0.022f), new(0.03f, -0.1f, 0, 0.02f), new(0, 0.2f, 0, 0.03f)], 5, Skin.Plain, s_leaf);
        for (int ring = 0; ring < (detail == 0 ? 3 : 2); ring++)
            Petals(model, new(0, 0.2f + 0.05f * ring, 0), 14 - 3 * ring, 0.31f - 0.08f * ring, 0.05f, 14 + 26 * ring,
                s_sun * (1 - 0.05f * ring));
        Petals(model, new(0, -0.44f, 0), 5, 0.36f, 0.07f, 22, s_leaf);
        return model;
    }

    /// <summary>Returns a model that contains only what the method adds.</summary>
    public static Model Alone(Action<Model, int> add, int detail)
    {
        var model = new Model();
        add(model, detail);
        return model;
    }

    /// <summary>A bent feather.</summary>
    public static void Feather(Model model, int detail)
    {
        const int parts = 17;
        static Vector3 Shaft(float t) => new(0.16f * MathF.Sin(t * 2.6f), t * 1.1f - 0.55f, 0);
        model.Tube([new(Shaft(0), 0.016f), new(Shaft(0.5f), 0.014f), new(Shaft(1), 0.004f)], 4, Skin.Plain, s_white * 0.9f);
        for (int side = -1; side <= 1; side += 2)
            for (int i = 1; i < parts; i++)
            {
                float t = 0.16f + 0.8f * i / parts, wide = 0.21f * MathF.Sin(MathF.Min(1, t * 1.15f) * MathF.PI * 0.82f) + 0.03f;
                var foot = Shaft(t - 0.05f);
                var tip = foot + new Vector3(side * wide, 0.2f, 0.03f * side);
                using (model.At(Matrix4x4.CreateScale(1, 1, 0.3f)))
                    model.Tube([new(foot, 0.012f), new((foot + tip) / 2, 0.046f), new(tip, 0.01f)], 5, Skin.Plain,
                        i > parts - 6 ? new(120, 132, 150) : s_white);
            }
    }

    /// <summary>A ribbon tied to a bow.</summary>
    public static void Ribbon(Model model, int detail)
    {
        int steps = detail == 0 ? 12 : 7;
        for (int side = -1; side <= 1; side += 2)
        {
            var loop = new Vector4[steps + 1];
            for (int i = 0; i <= steps; i++)
            {
                float turn = MathF.Tau * i / steps;
                loop[i] = new(side * 0.24f * (1 - MathF.Cos(turn)), 0.08f + 0.17f * MathF.Sin(turn), 0, 0.022f);
            }
            using (model.At(Matrix4x4.CreateScale(1, 1, 5))) model.Tube(loop, 5, Skin.Plain, s_red);
            using (model.At(Matrix4x4.CreateScale(1, 1, 4)))
                model.Tube([new(0, 0.04f, 0, 0.02f), new(side * 0.13f, -0.2f, 0, 0.024f), new(side * 0.2f, -0.5f, 0, 0.022f)], 5,
                    Skin.Plain,
                    s_red * 0.85f);
        }
        model.Lump(new(0, 0.06f, 0), new(0.085f, 0.09f, 0.1f), 3, 0, 1, Skin.Plain, s_red, new(244, 130, 130));
    }

    public static Model Chamomile(int detail)
    {
        var model = new Model();
        foreach (var (x, y, lean) in (ReadOnlySpan<(float, float, float)>)[(0, 0.26f, 0), (-0.25f, 0.06f, 0.35f), (0.25f, 0.12f, -0.32f)])
        {
            model.Tube([new(0, -0.5f, 0, 0.016f), new(x * 0.6f, y - 0.25f, 0, 0.015f), new(x, y, 0, 0.016f)], 4, Skin.Plain, s_leaf);
            using (model.At(Matrix4x4.CreateRotationX(0.35f) * Matrix4x4.CreateRotationZ(lean) * Matrix4x4.CreateTranslation(x, y, 0)))
            {
                Petals(model, default, detail == 0 ? 11 : 7, 0.2f, 0.045f, 4, s_white);
                model.Lump(new(0, 0.02f, 0), new(0.075f, 0.07f, 0.075f), 3, 0, 2, Skin.Plain, s_sun, s_sun);
            }
        }
        return model;
    }

    /// <summary>A brass button.</summary>
    public static Model BrassButton(int detail)
    {
        var model = new Model();
        int sides = detail == 0 ? 20 : 10;
        using (model.At(Matrix4x4.CreateRotationX(MathF.PI / 2)))
        {
            model.Tube([new(0, -0.055f, 0, 0.01f), new(0, -0.05f, 0, 0.36f), new(0, 0, 0, 0.4f), new(0, 0.06f, 0, 0.37f),
                new(0, 0.035f, 0, 0.3f), new(0, 0.03f, 0, 0.01f)], sides, Skin.Glossy, s_brass, glow: 0.1f);
            for (int hole = 0; hole < 4; hole++)
            {
                var at = PointAround(45 + hole * 90, 0.12f);
                foreach (float face in (ReadOnlySpan<float>)[0.034f, -0.054f])
                    model.Tube([new(at with { Y = face }, 0.045f), new(at with { Y = face + MathF.CopySign(0.004f, face) }, 0.001f)], 8,
                        Skin.Plain, Paint.Dark);
            }
        }
        return model;
    }

    /// <summary>A piece of honeycomb.</summary>
    public static Model Honeycomb(int detail)
    {
        var model = new Model();
        const float cell = 0.155f;
        for (int i = 0; i < 7; i++)
        {
            var at = i == 0 ? default : PointAround(i * 60, cell * 1.76f);
            using (model.At(Matrix4x4.CreateRotationY(MathF.PI / 6) * Matrix4x4.CreateTranslation(at)
                * Matrix4x4.CreateRotationX(MathF.PI / 2)))
            {
                model.Tube([new(0, -0.105f, 0, 0.01f), new(0, -0.1f, 0, cell), new(0, 0.1f, 0, cell),
                    new(0, 0.105f, 0, cell * 0.74f),
                    new(0, 0.02f, 0, cell * 0.7f)], 6, Skin.Plain, s_honey * 0.85f, glow: 0.08f);
                model.Tube([new(0, i % 3 == 1 ? 0.02f : 0.07f, 0, cell * 0.72f), new(0, 0.08f, 0, 0.001f)], 6, Skin.Glossy, s_honey,
                    glow: 0.3f);
            }
        }
        model.Lump(new(0.1f, -0.5f, 0.03f), new(0.05f, 0.1f, 0.05f), 3, 0, 3, Skin.Glossy, s_honey, s_sun);
        return model;
    }

    /// <summary>The speed power-up: a horseshoe with wings.</summary>
    public static Model SpeedBoost(int detail)
    {
        var model = new Model();
        const int steps = 12;
        var shoe = new Vector4[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float turn = float.DegreesToRadians(-48 + 276f * i / steps);
            shoe[i] = new(0.30f * MathF.Cos(turn), 0.32f * MathF.Sin(turn), 0, 0.06f);
        }
        model.Tube(shoe, detail == 0 ? 8 : 5, Skin.Glossy, s_brass, glow: 0.35f);
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 4; i++)
            {
                Vector3 foot = new(side * 0.26f, 0.10f - 0.07f * i, -0.02f);
                var tip = foot + new Vector3(side * (0.46f - 0.08f * i), 0.26f - 0.10f * i, -0.06f);
                using (model.At(Matrix4x4.CreateScale(1, 1, 0.4f)))
                    model.Tube([new(foot, 0.03f), new((foot + tip) / 2 + new Vector3(0, 0.03f, 0), 0.06f), new(tip, 0.008f)], 5, Skin.Plain,
                        s_white, glow: 0.25f);
            }
        return model;
    }

    /// <summary>The power-up that stops the clock: a snow crystal.</summary>
    public static Model Freeze(int detail)
    {
        var model = new Model();
        for (int arm = 0; arm < 6; arm++)
            using (model.At(Matrix4x4.CreateRotationZ(arm * MathF.PI / 3)))
            {
                model.Tube([new(0, 0, 0, 0.05f), new(0, 0.42f, 0, 0.035f), new(0, 0.52f, 0, 0.004f)], 5, Skin.Glossy, s_ice, glow: 0.45f);
                foreach (float at in (ReadOnlySpan<float>)[0.2f, 0.34f])
                    for (int side = -1; side <= 1; side += 2)
                        model.Tube([new(0, at, 0, 0.028f), new(side * 0.13f, at + 0.10f, 0, 0.006f)], 4, Skin.Glossy, s_sky, glow: 0.4f);
            }
        model.Lump(default, new(0.11f, 0.11f, 0.08f), 3, 0, 4, Skin.Glossy, s_white, s_white);
        return model;
    }

    static Vector3 PointAround(float degrees, float far)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(sin * far, 0, cos * far);
    }

    /// <summary>Adds flat petals around a centre, raised by this angle in degrees.</summary>
    static void Petals(Model model, Vector3 middle, int count, float length, float half, float up, Vector3 tint)
    {
        var tilt = Matrix4x4.CreateScale(1, 0.3f, 1) * Matrix4x4.CreateRotationX(-float.DegreesToRadians(up));
        for (int i = 0; i < count; i++)
            using (model.At(tilt * Matrix4x4.CreateRotationY(MathF.Tau * i / count) * Matrix4x4.CreateTranslation(middle)))
                model.Tube([new(0, 0, 0.03f, half * 0.4f), new(0, 0, length * 0.6f, half), new(0, 0, length, half * 0.3f)], 5,
                    Skin.Plain, tint);
    }
}
