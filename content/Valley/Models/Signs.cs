namespace Content.Valley;

/// <summary>Boards with text.</summary>
static class Signs
{
    static readonly Vector3 s_green = Paint.Sage * 0.62f;

    /// <summary>The sign of the ranch above the trail, high enough for a rider during a jump.</summary>
    public static Model Arch(int detail)
    {
        var model = new Model();
        var wood = Paint.Oak * 1.08f;
        foreach (int side in (int[])[-1, 1])
        {
            model.Post = side * 3;
            model.Box(new(side * 3, 0.45f, 0), new(0.8f, 1.7f, 0.8f), Skin.Masonry, Paint.Sandstone);
            model.Slab(new(side * 3, 1.3f, 0), new(0.94f, 0.12f, 0.94f), Paint.Sandstone, worn: 0.05f);
            model.Box(new(side * 3, 3.3f, 0), new(0.3f, 3.9f, 0.3f), Skin.Timber, wood);
            model.Plank(new(side * 2.95f, 4.1f, 0), new(side * 2.05f, 5.05f, 0), 0.16f, 0.14f, wood);
        }
        model.Post = null;
        model.Box(new(0, 5.1f, 0), new(7.2f, 0.3f, 0.26f), Skin.Timber, wood);
        model.Box(new(0, 4.6f, 0), new(3.6f, 0.66f, 0.08f), Skin.Timber, s_green);
        for (int face = 0; face < 2; face++)
        {
            using var _ = model.At(0, 0, 0, face * 180);
            model.Roof(new(0.6f, 5.28f), new(0, 5.68f), 3.85f, Paint.Slate * 1.1f, wood, detail);
            model.Plate(new(0, 4.6f, 0.05f), 3.46f, 0.53f, Skin.Plain, Paint.Cream * 1.08f);
            model.Write("ASHGROVE", new(0, 4.6f, 0.065f), 0.32f, s_green * 0.7f);
            foreach (int side in (int[])[-1, 1]) model.Horseshoe(new(side * 1.43f, 4.61f, 0.065f), 0.24f, Paint.BarnRed);
            model.Post = face == 0 ? 3 : -3;
            model.Rose(face == 0 ? Garden.Pink : Garden.Blush, detail, new(3.45f, 0.2f, 0.3f), new(3.2f, 1.7f, 0.1f), new(3, 3.9f, 0.1f),
                new(2.5f, 4.8f, 0.1f));
            model.Post = null;
        }
        return model;
    }

    /// <summary>A signpost. Its arms have absolute directions, so the model must not be rotated.</summary>
    public static Model Signpost(int detail, params ReadOnlySpan<(string Text, float Heading)> arms)
    {
        var model = new Model { HidesWhole = true };
        model.Slab(new(0, -0.3f, 0), new(0.15f, 3.15f, 0.15f), Paint.Weathered * 0.9f, Skin.Timber, 0.05f);
        Arms(model, detail, 2.6f, arms);
        return model;
    }

    /// <summary>Only the arms, for the post of a fast travel point; they are below its board.</summary>
    public static Model Arms(int detail, params ReadOnlySpan<(string Text, float Heading)> arms)
    {
        var model = new Model { HidesWhole = true };
        Arms(model, detail, 1.58f, arms);
        return model;
    }

    /// <summary>Adds arms below each other, beginning at this height.</summary>
    static void Arms(Model model, int detail, float high, ReadOnlySpan<(string Text, float Heading)> arms)
    {
        for (int i = 0; i < arms.Length; i++)
        {
            float length = 0.3f + arms[i].Text.Length * 0.09f;
            using var arm = model.At(0, high - i * 0.25f, 0, arms[i].Heading - 90);
            model.Box(new(length / 2, 0, 0), new(length, 0.21f, 0.04f), Skin.Timber, Paint.Cream);
            using (model.At(Matrix4x4.CreateRotationZ(MathF.PI / 4) * Matrix4x4.CreateTranslation(length, 0, 0)))
                model.Box(default, new(0.148f, 0.148f, 0.036f), Skin.Timber, Paint.Cream);
            for (int face = 0; face < (detail == 0 ? 2 : 0); face++)
                using (model.At(length / 2 + 0.06f, 0, 0, face * 180)) model.Write(arms[i].Text, new(0, 0, 0.026f), 0.11f, s_green * 0.7f);
        }
    }

    /// <summary>
    /// The sign of a fast travel point: a board with its name below a small roof, a horseshoe, and a ring for tying horses.
    /// </summary>
    public static Model Waymark(int detail, string name)
    {
        var model = new Model { HidesWhole = true };
        const float high = 0.17f, margin = 0.14f;
        float wide = MathF.Max(1.3f, Lettering.Width(name, high) + 2 * margin + 0.1f);
        model.Slab(new(0, -0.3f, 0), new(0.19f, 3.35f, 0.19f), Paint.Oak, Skin.Timber, 0.05f);
        model.Slab(new(0, -0.3f, 0), new(0.62f, 0.5f, 0.62f), Paint.Sandstone, worn: 0.08f);
        model.Box(new(0, 2, 0), new(wide, 0.52f, 0.24f), Skin.Timber, s_green);
        for (int face = 0; face < 2; face++)
        {
            using var _ = model.At(0, 0, 0, face * 180);
            model.Roof(new(0.36f, 2.74f), new(0, 3.06f), wide / 2 + 0.06f, Paint.BarnRed * 1.15f, Paint.Cream, detail);
            model.Plate(new(0, 2, 0.125f), wide - 0.1f, 0.42f, Skin.Plain, Paint.Cream * 1.06f);
            if (detail == 0) model.Write(name, new(0, 2, 0.137f), high, s_green * 0.7f);
            model.Horseshoe(new(0, 2.43f, 0.105f), 0.3f, new(222, 170, 70));
        }
        model.Tube([new(0, 0.75f, 0.1f, 0.085f), new(0, 0.75f, 0.125f, 0.085f)], 8, Skin.Plain, Paint.Iron);
        return model;
    }

    /// <summary>Yolet's board with the best times.</summary>
    public static Model RaceBoard(int detail)
    {
        var model = new Model();
        foreach (int side in (int[])[-1, 1]) model.Box(new(side * 1.08f, 1.2f, 0), new(0.14f, 3, 0.14f), Skin.Timber, Paint.Oak);
        model.Box(new(0, 1.75f, 0), new(2.02f, 1.45f, 0.06f), Skin.Planks, Paint.Weathered, 0.8f);
        model.Plate(new(0, 1.76f, 0.04f), 1.86f, 1.28f, Skin.Stone, new(70, 80, 82));
        model.Box(new(0, 1.05f, 0.07f), new(2.02f, 0.05f, 0.14f), Skin.Timber, Paint.Oak);
        for (int face = 0; face < 2; face++)
            using (model.At(0, 0, 0, face * 180))
                model.Roof(new(0.45f, 2.58f), new(0, 2.9f), 1.4f, Paint.BarnRed * 1.15f, Paint.Cream, detail);
        if (detail > 0) return model;
        model.Write("LARK DASH", new(0, 2.23f, 0.05f), 0.17f, Garden.Yellow);
        (string Rider, string Time)[] records = [("YOLET", "17.2"), ("YOLET", "17.4"), ("CALYRA", "21.5"), ("PIMSY", "53.1")];
        for (int i = 0; i < records.Length; i++)
        {
            model.Write(records[i].Rider, new(0.38f, 1.94f - i * 0.21f, 0.05f), 0.125f, Paint.Cream);
            model.Write(records[i].Time, new(-0.55f, 1.94f - i * 0.21f, 0.05f), 0.125f, Paint.Cream);
        }
        return model;
    }

    /// <summary>A hand-painted sign beside a closed gate.</summary>
    public static Model Closed(int detail)
    {
        var model = new Model();
        foreach (int side in (int[])[-1, 1]) model.Box(new(side * 0.5f, 0.55f, -0.03f), new(0.08f, 2.1f, 0.08f), Skin.Timber, Paint.Oak);
        model.Box(new(0, 1.25f, 0.03f), new(1.3f, 0.62f, 0.05f), Skin.Planks, Paint.Cream * 1.05f, 0.8f);
        model.Write("CLOSED", new(0, 1.35f, 0.062f), 0.21f, new(170, 64, 54));
        model.Write("SORRY. PIMSY", new(0, 1.08f, 0.062f), 0.09f, Paint.Dark);
        return model;
    }
}
