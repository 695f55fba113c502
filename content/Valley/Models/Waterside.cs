namespace Content.Valley;

/// <summary>Buildings and objects at the lake and the river.</summary>
static class Waterside
{
    static readonly Vector3 s_red = Paint.BarnRed * 1.08f, s_float = new(206, 78, 58);

    /// <summary>
    /// A fisher's hut on stilts in shallow water. The surface of the lake is at Y = 0, and the walkway leads along Z to the shore.
    /// </summary>
    public static Model FisherHut(int detail)
    {
        const float deck = 0.75f, wide = 1.5f, deep = 1.2f, wall = deck + 2, ridge = deck + 3;
        var model = new Model();
        var wet = Paint.Oak * 0.75f;
        foreach (float x in (float[])[-1.9f, 0, 1.9f])
            foreach (float z in (float[])[-1.6f, 0.3f, 2])
                model.Tube([new(x * 1.04f, -2.4f, z, 0.12f), new(x, deck, z, 0.1f)], detail == 0 ? 6 : 4, Skin.Timber, wet);
        Deck(model, new(0, deck, 0.2f), 4.2f, 4, detail);
        foreach (float z in (float[])[3.8f, 6, 8.2f])
            foreach (float x in (float[])[-0.05f, 0.95f])
                model.Tube([new(x, -1.8f, z, 0.07f), new(x, deck, z, 0.07f)], 4, Skin.Timber, wet);
        Deck(model, new(0.45f, deck - 0.02f, 5.6f), 1.1f, 7, detail);
        using (model.At(0, 0, -0.5f))
        {
            for (int side = 0; side < 4; side++)
            {
                bool isGable = side % 2 == 1;
                float half = isGable ? deep : wide;
                using var _ = model.At(0, 0, 0, side * 90);
                model.Boards(-half, half, deck, x => isGable ? float.Lerp(ridge, wall, MathF.Abs(x) / deep) : wall, isGable ? wide : deep,
                    s_red, 0.2f + detail * 0.4f);
                if (detail > 1) continue;
                model.Box(new(half, (deck + wall) / 2, isGable ? wide : deep), new(0.14f, wall - deck, 0.14f), Skin.Timber, Paint.Cream);
            }
            for (int face = 0; face < 2; face++)
                using (model.At(0, 0, 0, face * 180))
                    model.Roof(new(deep + 0.35f, wall - 0.22f), new(0, ridge + 0.08f), wide + 0.3f, Paint.Slate * 1.05f, Paint.Cream,
                        detail);
            if (detail > 1) return model;
            using (model.At(0, 0, deep))
            {
                model.Door(0.45f, deck, 0.8f, 1.7f, Paint.Sage, Paint.Cream, detail);
                model.Window(-0.7f, deck + 1.15f, 0.6f, 0.65f, Paint.Cream, detail);
            }
            using (model.At(-wide, 0, 0, 270)) model.Window(0, deck + 1.15f, 0.6f, 0.65f, Paint.Cream, detail);
            if (detail == 0) model.Lantern(new(-0.1f, deck + 1.85f, deep + 0.14f));
        }
        if (detail > 0) return model;
        // Two fishing rods, a bucket, and floats on a line.
        foreach (float x in (float[])[1.15f, 1.32f])
            model.Tube([new(x, deck, 1.25f, 0.02f), new(x + 0.1f, deck + 2.9f, 0.78f, 0.008f)], 4, Skin.Plain, Paint.Cut * 0.9f);
        using (model.At(0, deck + 0.04f, 0)) model.Bucket(-1.5f, 1.6f, Paint.Slate * 1.2f);
        for (int i = 0; i < 9; i++)
            model.Lump(new(-1.35f + i * 0.14f, deck + 1.72f - 0.05f * MathF.Sin(i * 0.39f) * 3, 0.78f), new(0.05f, 0.07f, 0.05f), 3, 0, i,
                Skin.Plain, i % 3 == 0 ? s_float : Paint.Cut, Paint.Cut);
        return model;
    }

    /// <summary>Adds a deck of planks along Z.</summary>
    static void Deck(Model model, Vector3 middle, float wide, float length, int detail)
    {
        float plank = detail == 0 ? 0.3f : 2;
        int count = (int)MathF.Ceiling(length / plank);
        for (int i = 0; i < count; i++)
            model.Box(middle + new Vector3(0, -0.035f, ((i + 0.5f) / count - 0.5f) * length),
                new(wide, 0.07f, length / count - (detail == 0 ? 0.02f : 0)),
                Skin.Planks, Paint.Weathered * (0.92f + 0.16f * model.Chance(middle + new Vector3(i))), 0.4f);
    }

    /// <summary>A low hut for watching birds, with a slit towards the water, which is in the direction of Z.</summary>
    public static Model Hide(int detail)
    {
        const float wide = 1.7f, deep = 1, slit = 1.15f, high = 0.35f, wall = 2;
        var model = new Model();
        var boards = Paint.Weathered * 0.86f;
        using (model.At(0, 0, deep))
        {
            model.Boards(-wide, wide, -0.3f, _ => slit, 0, boards, 0.22f + detail * 0.4f);
            model.Boards(-wide, wide, slit + high, _ => wall, 0, boards, 0.22f + detail * 0.4f);
        }
        foreach (int side in (int[])[-1, 1])
            using (model.At(side * wide, 0, 0, side * 90))
                model.Boards(-deep, deep, -0.3f, _ => wall + 0.1f, 0, boards, 0.22f + detail * 0.4f);
        // The inside is visible, as the back is open.
        model.Quad(new(wide, -0.3f, deep - 0.04f), new(-wide, -0.3f, deep - 0.04f), new(-wide, slit, deep - 0.04f),
            new(wide, slit, deep - 0.04f), Skin.Planks, boards * 0.7f);
        foreach (int side in (int[])[-1, 1])
        {
            using var _ = model.At(side * (wide - 0.04f), 0, 0, -side * 90);
            model.Plate(new(0, 0.85f, 0), deep * 2, 2.3f, Skin.Planks, boards * 0.7f);
        }
        foreach (int x in (int[])[-1, 1]) model.Box(new(x * wide, 0.9f, -deep), new(0.13f, 2.6f, 0.13f), Skin.Timber, Paint.Oak);
        model.Box(new(0, 0.5f, 0.1f), new(wide * 1.8f, 0.06f, 0.3f), Skin.Timber, Paint.Oak);
        // A reed roof that extends over the slit.
        Vector3 back = new(0, wall + 0.55f, -deep - 0.35f), front = new(0, wall - 0.02f, deep + 0.4f), half = new(wide + 0.3f, 0, 0);
        model.Stained(front - half, front + half, back + half, back - half, Skin.Straw, Paint.Thatch, Paint.Weathered * 0.8f,
            detail == 0 ? 0.5f : 20, 0.05f);
        model.Quad(front + half - new Vector3(0, 0.12f, 0), front - half - new Vector3(0, 0.12f, 0), back - half - new Vector3(0, 0.12f, 0),
            back + half - new Vector3(0, 0.12f, 0), Skin.Straw, Paint.Thatch * 0.7f);
        model.Pole(front - half, front + half, 0.12f, 6, Paint.Thatch * 0.9f, Skin.Straw);
        if (detail > 0) return model;
        // Reeds on both sides, and a sign.
        for (int i = 0; i < 14; i++)
        {
            float x = (i % 2 * 2 - 1) * (wide + 0.25f + i / 2 * 0.3f);
            model.Sheet(new(x, -0.1f, deep), default, new(x + 0.1f * (i % 3 - 1), 1.75f - i * 0.03f, deep), new(0.35f, 0, 0.06f),
                Vector3.UnitY, Skin.Reed, new Vector3(176, 160, 106) * (0.85f + 0.3f * LandNoise.Hash(i, 2, 61)), 0.95f, 0.2f, bent: false);
        }
        using (model.At(-wide - 0.02f, 0, 0, 270))
        {
            model.Box(new(0, 1.45f, 0.03f), new(0.6f, 0.3f, 0.03f), Skin.Timber, Paint.Cream);
            model.Write("SSH.", new(0, 1.45f, 0.05f), 0.15f, Paint.Dark);
        }
        return model;
    }

    /// <summary>Flat stones that lead along Z into the lake, whose surface is at Y = 0.</summary>
    public static Model SteppingStones(int detail)
    {
        var model = new Model();
        for (int i = 0; i < 11; i++)
        {
            // The last stone is a small island.
            float size = 0.56f + 0.16f * LandNoise.Hash(i, 1, 63) + (i == 10 ? 1.1f : 0);
            model.Lump(new(MathF.Sin(i * 0.55f) * 0.7f, -0.14f, i * 1.2f + (i == 10 ? 1.1f : 0)),
                new(size, i == 10 ? 0.95f : 0.44f, size * 0.9f), detail == 0 ? 7 : 4, 0.26f, 120 + i, Skin.Stone,
                Paint.Rock * (1.05f + 0.2f * LandNoise.Hash(i, 2, 63)), Paint.Rock * 1.3f);
        }
        return model;
    }

    /// <summary>Four painted beehives on a stand.</summary>
    public static Model Hives(int detail)
    {
        var model = new Model();
        ReadOnlySpan<Vector3> paints = [new(226, 190, 106), new(132, 164, 172), new(214, 142, 124), new(196, 204, 160)];
        model.Box(new(0, 0.3f, 0), new(3.5f, 0.08f, 0.5f), Skin.Timber, Paint.Oak);
        foreach (float x in (float[])[-1.5f, 0, 1.5f]) model.Box(new(x, 0, 0), new(0.1f, 0.7f, 0.4f), Skin.Timber, Paint.Oak * 0.85f);
        for (int i = 0; i < 4; i++)
        {
            using var _ = model.At((i - 1.5f) * 0.87f, 0.34f, 0, i * 5 - 8);
            model.Box(new(0, 0.3f, 0), new(0.52f, 0.6f, 0.48f), Skin.Planks, paints[i], 0.7f);
            model.Box(new(0, 0.64f, 0), new(0.62f, 0.08f, 0.58f), Skin.Timber, Paint.Slate * 1.25f);
            if (detail > 0) continue;
            model.Box(new(0, 0.31f, 0), new(0.55f, 0.035f, 0.51f), Skin.Timber, paints[i] * 0.9f);
            model.Box(new(0, 0.03f, 0.27f), new(0.4f, 0.03f, 0.12f), Skin.Timber, Paint.Weathered);
            model.Plate(new(0, 0.07f, 0.243f), 0.24f, 0.045f, Skin.Plain, Paint.Dark * 0.7f);
            if (i % 2 == 0) model.Lump(new(0.1f, 0.72f, 0), new(0.13f, 0.07f, 0.1f), 4, 0.3f, i, Skin.Stone, Paint.Rock, Paint.Rock);
        }
        return model;
    }

    /// <summary>
    /// Three metres of rope with floats along Z, which closes the water for riders. The surface of the water is at Y = 0.
    /// </summary>
    public static Model FloatRope(int detail)
    {
        var model = new Model();
        int sides = detail == 0 ? 8 : 5;
        for (int i = 0; i < 2; i++)
        {
            float z = (i - 0.5f) * 1.5f;
            var tint = i == 0 ? s_float : Paint.Cream * 1.05f;
            model.Tube([new(0, 0, z - 0.24f, 0.03f), new(0, 0, z - 0.19f, 0.13f), new(0, 0, z + 0.19f, 0.13f), new(0, 0, z + 0.24f, 0.03f)],
                sides, Skin.Plain, tint);
        }
        ReadOnlySpan<Vector2> rope = [new(-1.5f, 0.04f), new(-1, 0), new(0, -0.04f), new(1, 0), new(1.5f, 0.04f)];
        for (int i = 1; i < rope.Length; i++)
            model.Tube([new(0, rope[i - 1].Y, rope[i - 1].X, 0.018f), new(0, rope[i].Y, rope[i].X, 0.018f)], 4, Skin.Timber, Paint.Thatch);
        return model;
    }
}
