namespace Content.Valley;

/// <summary>The flags of a flag chase and their posts.</summary>
static class Flagware
{
    const float Half = FlagCourseBuilder.HalfLine, High = FlagCourseBuilder.High;

    static readonly Vector3 s_red = new(206, 74, 58), s_gold = new(250, 190, 62), s_rose = new(238, 128, 158), s_lake = new(70, 134, 176);

    public static Model Line(int detail) => Line(detail, s_rose);
    public static Model LastLine(int detail) => Line(detail, s_gold);
    public static Model Flag(int detail) => Flag(detail, s_red);
    public static Model LastFlag(int detail) => Flag(detail, s_lake);

    /// <summary>The bale of hay at the foot of each pole.</summary>
    public static Model Bale(int detail)
    {
        var model = new Model();
        model.HayBale(0, 0, 0, 0, 1);
        return model;
    }

    /// <summary>Two striped poles with a cord between them, high enough for a rider with a flag.</summary>
    static Model Line(int detail, Vector3 paint)
    {
        var model = new Model();
        const int stripes = 6, parts = 10;
        foreach (int side in (int[])[-1, 1])
        {
            const float stripe = (High + 0.5f) / stripes;
            // Starts with a stripe below the ground, which is visible on slopes.
            for (int i = -1; i < stripes; i++)
                model.Tube([new(side * Half, i * stripe - 0.3f, 0, 0.085f), new(side * Half, (i + 1) * stripe - 0.3f, 0, 0.085f)],
                    detail == 0 ? 10 : 5, Skin.Plain, i % 2 == 0 ? Paint.Cream : paint);
            model.Lump(new(side * Half, High + 0.28f, 0), new(0.17f), detail == 0 ? 6 : 3, 0, 1, Skin.Plain, s_gold, s_gold);
        }
        for (int i = 0; i < parts; i++)
            model.Tube([new(Sag(i / (float)parts), 0.025f), new(Sag((i + 1f) / parts), 0.025f)], 4, Skin.Plain, Paint.Oak);
        return model;

        static Vector3 Sag(float share) => new((share * 2 - 1) * Half, High + 0.12f * MathF.Pow(share * 2 - 1, 2), 0);
    }

    /// <summary>A flag with two tails that hangs from two pegs.</summary>
    static Model Flag(int detail, Vector3 cloth)
    {
        var model = new Model();
        const float wide = 0.42f, high = 1.15f;
        const int rows = 4;
        for (int row = 0; row < rows; row++)
        {
            Vector3 a = On(-1, row), b = On(1, row), c = On(1, row + 1), d = On(-1, row + 1);
            var tint = row == 1 ? Paint.Cream * 1.05f : cloth;
            model.Quad(d, c, b, a, Skin.Plain, tint, glow: 0.12f);
            model.Quad(c, d, a, b, Skin.Plain, tint, glow: 0.12f);
        }
        // The two tails.
        foreach (int side in (int[])[-1, 1])
        {
            Vector3 outer = On(side, rows), inner = On(0, rows), tip = outer + new Vector3(0, -0.32f, 0.03f);
            model.Quad(tip, inner, inner, outer, Skin.Plain, cloth, glow: 0.12f);
            model.Quad(outer, inner, inner, tip, Skin.Plain, cloth, glow: 0.12f);
        }
        if (detail == 0)
            foreach (int side in (int[])[-1, 1])
                model.Box(new(side * wide * 0.8f, 0.02f, 0), new(0.05f, 0.14f, 0.07f), Skin.Plain, Paint.Oak);
        return model;

        static Vector3 On(int side, int row) => new(side * wide, -high * row / rows, 0.05f * MathF.Sin(row * 1.3f));
    }
}
