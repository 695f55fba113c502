namespace Content.Valley;

/// <summary>
/// The gifts that horses are given. They lie on an open hand, with the fingers along Z, and are a little larger than life.
/// </summary>
static class Gifts
{
    static readonly Vector3 s_red = new(206, 46, 40), s_blush = new(240, 140, 70), s_grain = new(238, 200, 112), s_husk = new(206, 168, 84),
        s_leaf = new(92, 148, 66), s_pink = new(236, 130, 178), s_sun = new(255, 206, 44), s_hip = new(224, 66, 36),
        s_brass = new(236, 180, 74), s_hide = new(126, 74, 44), s_wood = new(198, 146, 92);

    public static Model Apple(int detail)
    {
        var model = new Model();
        model.Lump(new(0, 0.046f, 0), new(0.052f, 0.047f, 0.052f), detail == 0 ? 6 : 4, 0, 1, Skin.Glossy, s_red, s_blush);
        model.Tube([new(0, 0.085f, 0, 0.004f), new(0.008f, 0.115f, 0, 0.003f)], 4, Skin.Plain, s_hide);
        model.Lump(new(0.024f, 0.108f, 0), new(0.02f, 0.004f, 0.01f), 3, 0, 1, Skin.Plain, s_leaf, s_leaf);
        return model;
    }

    /// <summary>A heap of grains.</summary>
    public static Model Oats(int detail)
    {
        var model = new Model();
        model.Lump(new(0, 0.008f, 0), new(0.052f, 0.036f, 0.074f), 5, 0, 1, Skin.Plain, s_husk, s_grain);
        for (int i = 0; i < (detail == 0 ? 70 : 24); i++)
        {
            var way = Model.OnBall(0.02f + 0.96f * i / 70, i * 2.4f);
            using (model.At(Matrix4x4.CreateRotationY(i * 1.7f)
                * Matrix4x4.CreateTranslation(way * new Vector3(0.052f, 0.038f, 0.074f) + new Vector3(0, 0.008f, 0))))
                model.Lump(default, new(0.006f, 0.006f, 0.014f), 3, 0, i, Skin.Plain, i % 3 == 0 ? s_husk : s_grain, Paint.Cream);
        }
        return model;
    }

    public static Model Clover(int detail) => Bunch(s_pink, new(0.019f, 0.019f, 0.019f));
    public static Model Dandelion(int detail) => Bunch(s_sun, new(0.026f, 0.012f, 0.026f));
    public static Model Feather(int detail) => Flat(Finds.Feather, detail);
    public static Model Ribbon(int detail) => Flat(Finds.Ribbon, detail);
    public static Model CloverWreath(int detail) => Wreath(s_pink, 0.017f);
    public static Model RosehipGarland(int detail) => Wreath(s_hip, 0.015f);

    /// <summary>Three ribbons that are plaited together.</summary>
    public static Model PlaitedRibbon(int detail)
    {
        const int steps = 24;
        var model = new Model();
        for (int strand = 0; strand < 3; strand++)
        {
            var path = new Vector4[steps + 1];
            for (int i = 0; i <= steps; i++)
            {
                float turn = i * 0.8f + strand * MathF.Tau / 3;
                path[i] = new(0.016f * MathF.Sin(turn), 0.02f + 0.008f * MathF.Sin(2 * turn), 0.26f * i / steps - 0.13f, 0.011f);
            }
            model.Tube(path, 5, Skin.Plain, strand switch { 0 => s_red, 1 => Paint.Cream, _ => s_sun });
        }
        return model;
    }

    /// <summary>A leather band with bells.</summary>
    public static Model BellBand(int detail)
    {
        var model = new Model();
        Ring(model, 0.012f, s_hide);
        for (int i = 0; i < 7; i++)
            model.Lump(OnRing(i / 7f) + new Vector3(0, 0.012f, 0), new(0.017f), 4, 0, i, Skin.Glossy, s_brass, Paint.Cream);
        return model;
    }

    /// <summary>A wooden heart, which stands on its tip.</summary>
    public static Model CarvedHeart(int detail)
    {
        const int steps = 20;
        var model = new Model();
        var rim = new Vector4[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / steps);
            float high = 13 * cos - 5 * (2 * cos * cos - 1) - 2 * MathF.Cos(3 * MathF.Tau * i / steps)
                - MathF.Cos(4 * MathF.Tau * i / steps);
            rim[i] = new(0.0034f * 16 * sin * sin * sin, 0.06f + 0.0034f * high, 0, 0.012f);
        }
        // Tubes only bend evenly at right angles to the z axis, so the heart is turned afterwards.
        using (model.At(Matrix4x4.CreateRotationY(MathF.PI / 2)))
        {
            model.Tube(rim, 6, Skin.Glossy, s_wood * 0.8f);
            // Smaller outlines and a flat ball fill the heart.
            foreach (float share in (float[])[0.72f, 0.44f])
                model.Tube([.. rim.Select(at => new Vector4(at.X * share, 0.062f + (at.Y - 0.062f) * share, 0, 0.012f))], 6,
                    Skin.Glossy, s_wood);
            model.Lump(new(0, 0.062f, 0), new(0.03f, 0.03f, 0.0122f), 6, 0, 1, Skin.Glossy, s_wood, s_wood);
        }
        return model;
    }

    static Model Bunch(Vector3 flower, Vector3 size)
    {
        var model = new Model();
        for (int i = 0; i < 9; i++)
        {
            var head = new Vector3(0.014f * (i % 5 - 2) + 0.004f * (i % 2), 0.022f + 0.014f * (i % 3), 0.05f + 0.012f * (i % 4));
            model.Tube([new(0.002f * (i % 5 - 2), 0.012f, -0.07f, 0.003f), new(head, 0.003f)], 4, Skin.Plain, s_leaf);
            model.Lump(head, size, 4, 0, i, Skin.Plain, flower * 0.9f, flower);
            model.Lump(head with { Z = -0.02f + 0.012f * (i % 4) }, new(0.018f, 0.004f, 0.016f), 3, 0, i, Skin.Plain, s_leaf, s_leaf);
        }
        return model;
    }

    /// <summary>A ring of leaves with flowers or fruit.</summary>
    static Model Wreath(Vector3 tint, float size)
    {
        const int leaves = 26;
        var model = new Model();
        Ring(model, 0.012f, s_leaf * 0.8f);
        for (int i = 0; i < leaves; i++)
        {
            var at = OnRing(i / (float)leaves);
            if (i % 2 == 0) model.Lump(at + new Vector3(0, 0.012f, 0), new(size), 4, 0, i, Skin.Plain, tint * 0.9f, tint);
            else model.Lump(at, new(0.024f, 0.009f, 0.02f), 3, 0, i, Skin.Plain, s_leaf, s_leaf * 1.15f);
        }
        return model;
    }

    static void Ring(Model model, float thick, Vector3 tint) =>
        model.Tube([.. Enumerable.Range(0, 25).Select(i => new Vector4(OnRing(i / 24f), thick))], 6, Skin.Plain, tint);

    /// <summary>A point on a ring that leans on the fingers, so that it is seen from the side.</summary>
    static Vector3 OnRing(float share)
    {
        var (sin, cos) = MathF.SinCos(share * MathF.Tau);
        return new(-0.04f * cos, 0.085f - 0.065f * cos, 0.075f * sin);
    }

    static Model Flat(Action<Model, int> add, int detail)
    {
        var model = new Model();
        using (model.At(Matrix4x4.CreateScale(0.2f) * Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.09f, 0)))
            add(model, detail);
        return model;
    }
}
