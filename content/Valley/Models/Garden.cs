namespace Content.Valley;

/// <summary>Garden plants; none of them is poisonous for horses.</summary>
static class Garden
{
    public static readonly Vector3 Pink = new(244, 118, 150), Blush = new(255, 226, 220), Red = new(226, 78, 92),
        Yellow = new(255, 214, 110);
    static readonly Vector3 s_leaf = new(80, 114, 64), s_outward = Vector3.Normalize(new(0, 0.6f, 0.8f));

    /// <summary>Adds a climbing rose along a line, on a wall that faces Z.</summary>
    public static void Rose(this Model model, Vector3 colour, int detail, params ReadOnlySpan<Vector3> line)
    {
        float step = detail == 0 ? 0.075f : 0.3f, size = detail == 0 ? 1 : 1.7f;
        for (int i = 1; i < line.Length; i++)
        {
            if (detail == 0) model.Tube([new(line[i - 1], 0.02f), new(line[i], 0.016f)], 3, Skin.Plain, Paint.Bark * 0.8f);
            int count = (int)(Vector3.Distance(line[i - 1], line[i]) / step) + 1;
            for (int k = 0; k < count; k++)
            {
                var stem = Vector3.Lerp(line[i - 1], line[i], k / (float)count);
                var away = Model.OnBall(model.Chance(stem) * 2 - 1, k * 2.4f) * (0.14f + 0.16f * model.Chance(stem * 2));
                away.Z = MathF.Abs(away.Z) * 0.7f + 0.08f;
                var normal = Vector3.Normalize(away * 3 + s_outward);
                model.Card(stem + away, 0.46f * size, k, normal, Skin.Apple, s_leaf * (0.7f + 0.5f * model.Chance(stem * 3)), 0.85f, 0.08f);
                if (k % 2 == 0 && stem.Y > 0.6f)
                    model.Card(stem + away * 1.1f + s_outward * 0.13f, 0.33f * size, k, s_outward, Skin.Blossom,
                        Vector3.Lerp(colour, Blush, 0.6f * model.Chance(stem * 4)), 1, 0.08f);
            }
        }
    }

    /// <summary>Adds a round bunch of leaves with flowers on top.</summary>
    public static void Posy(this Model model, Vector3 at, float size, Vector3 colour)
    {
        for (int i = 0; i < 5; i++)
        {
            var away = Model.OnBall(0.15f + i * 0.2f, i * 2.4f) * size * 0.3f;
            model.Card(at + away, size * 0.85f, i, Vector3.Normalize(away + s_outward), Skin.Apple, s_leaf * 1.15f, 0.9f, 0.04f);
            if (i > 1) model.Card(at + away * 1.3f + s_outward * size * 0.25f, size * 0.55f, i, s_outward, Skin.Blossom, colour, 1, 0.04f);
        }
    }

    /// <summary>A low patch of flowering clover.</summary>
    public static Model Clover(int detail)
    {
        var model = new Model();
        for (int i = 0; i < 14; i++)
        {
            Vector3 at = Model.OnBall(0, i * 2.4f) * MathF.Sqrt(i / 14f) * 0.5f, side = Model.OnBall(0, i * 1.1f),
                back = new(-side.Z, 0, side.X);
            float high = 0.2f - i * 0.006f, own = model.Chance(at);
            model.Sheet(at - back * 0.14f - new Vector3(0, 0.1f, 0), default, at + back * 0.14f + new Vector3(0, high, 0),
                side * 0.24f, Vector3.UnitY,
                Skin.Apple, new Vector3(104, 144, 84) * (0.9f + 0.25f * own), 1, 0.03f, bent: false);
            var head = own < 0.55f ? Paint.Cream * 1.05f : new(226, 136, 176);
            if (i % 3 != 2) model.Lump(at + new Vector3(0, high * 0.8f, 0), new(0.016f), 2, 0, 0, Skin.Plain, head, head);
        }
        return model;
    }

    /// <summary>Adds a pear tree that is trained along a wall.</summary>
    public static void WallPear(this Model model, int detail)
    {
        model.Tube([new(0, 0, 0.12f, 0.06f), new(0.03f, 2.6f, 0.1f, 0.03f)], 5, Skin.Timber, Paint.Bark);
        int tufts = detail == 0 ? 5 : 2;
        for (int arm = 0; arm < 4; arm++)
            foreach (int side in (int[])[-1, 1])
                for (int i = 0; i < tufts; i++)
                {
                    var at = new Vector3(side * (1.2f - arm * 0.15f) * (i + 0.8f) / tufts, 0.85f + arm * 0.55f, 0.2f);
                    model.Card(at, detail == 0 ? 0.42f : 0.75f, i * 2 + arm, s_outward, Skin.Apple, s_leaf * 1.25f, 0.9f, 0.05f);
                    if (detail == 0 && (i + arm) % 3 == 0)
                        model.Lump(at + new Vector3(0, -0.17f, 0.07f), new(0.045f, 0.07f, 0.045f), 3, 0,
                            1, Skin.Plain, new(206, 180, 84), new(222, 150, 84));
                }
    }

    /// <summary>Adds a flower box below a window.</summary>
    public static void WindowBox(this Model model, float x, float y, float wide, Vector3 colour)
    {
        model.Box(new(x, y - 0.1f, 0.14f), new(wide, 0.2f, 0.24f), Skin.Timber, Paint.Oak);
        for (int i = -1; i <= 1; i++) model.Posy(new(x + i * wide * 0.33f, y, 0.2f), 0.42f, i == 0 ? Blush : colour);
    }

    /// <summary>Adds half a barrel with flowers.</summary>
    public static void Tub(this Model model, float x, float z, Vector3 colour)
    {
        model.Tube([new(x, 0, z, 0.27f), new(x, 0.42f, z, 0.34f), new(x, 0.38f, z, 0.01f)], 9, Skin.Planks, Paint.Oak);
        model.Tube([new(x, 0.27f, z, 0.322f), new(x, 0.32f, z, 0.33f)], 9, Skin.Plain, Paint.Iron);
        model.Posy(new(x, 0.48f, z), 0.7f, colour);
    }
}
