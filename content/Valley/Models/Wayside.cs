namespace Content.Valley;

/// <summary>Models for the named places.</summary>
static class Wayside
{
    static readonly Vector3 s_moss = new(88, 112, 54), s_earth = new(112, 92, 70), s_mud = new(158, 144, 122);

    /// <summary>The ruin of the toll house with a gable and its chimney. The doorway faces Z.</summary>
    public static Model TollRuin(int detail)
    {
        const float wide = 2.9f, deep = 2.2f;
        var model = new Model();
        float step = detail == 0 ? 0.42f : 1.4f;
        // The remaining walls.
        Broken(model, new(-wide, 0, deep), new(-0.95f, 0, deep), x => 1.9f - 0.9f * x, step);
        Broken(model, new(0.15f, 0, deep), new(wide, 0, deep), x => 0.9f + 1.6f * x, step);
        Broken(model, new(wide, 0, deep), new(wide, 0, -deep), x => 2.5f - 1.7f * x, step);
        Broken(model, new(wide, 0, -deep), new(-wide, 0, -deep), x => 0.7f + 1.9f * x * x, step);
        Broken(model, new(-wide, 0, -deep), new(-wide, 0, deep), x => 2.6f + 2.3f * MathF.Sin(MathF.PI * (0.1f + 0.8f * x)), step);
        // The hearth and the chimney.
        model.Box(new(-wide + 0.55f, 0.6f, 0), new(0.7f, 1.9f, 1.5f), Skin.Masonry, Paint.Sandstone * 0.86f);
        model.Box(new(-wide + 0.92f, 0.42f, 0), new(0.05f, 0.8f, 0.8f), Skin.Plain, Paint.Dark * 0.5f);
        model.Slab(new(-wide + 0.55f, 1.55f, 0), new(0.85f, 0.12f, 1.7f), Paint.Stone * 1.05f);
        model.Box(new(-wide + 0.25f, 4.6f, 0), new(0.75f, 1.9f, 0.95f), Skin.Masonry, Paint.Sandstone * 0.9f);
        // The remaining door frame.
        model.Batten(new(-0.9f, 0, deep + 0.24f), new(-0.9f, 1.95f, deep + 0.24f), 0.16f, 0.2f, Paint.Oak * 0.7f);
        if (detail > 1) return model;
        for (int i = 0; i < 12; i++)
        {
            float turn = i * 2.4f, size = 0.16f + 0.14f * LandNoise.Hash(i, 1, 64);
            model.Lump(new(MathF.Cos(turn) * (wide + 0.5f - i % 3 * 1.4f), 0.02f, MathF.Sin(turn) * (deep + 0.8f - i % 3)),
                new(size * 1.3f, size, size), 4, 0.3f, i, Skin.Stone,
                Paint.Sandstone * (0.75f + 0.2f * LandNoise.Hash(i, 2, 64)), Paint.Moss);
        }
        if (detail > 0) return model;
        // Ivy on the gable, and roses beside the door.
        for (int i = 0; i < 46; i++)
        {
            float z = -deep + 0.3f + 2.6f * LandNoise.Hash(i, 3, 64), y = 0.2f + 3.4f * LandNoise.Hash(i, 4, 64) * (1 - 0.25f * (z + deep));
            model.Card(new(-wide - 0.3f, y, z), 0.62f, i, new(-0.8f, 0.6f, 0), Skin.Apple,
                new Vector3(76, 108, 60) * (0.8f + 0.4f * LandNoise.Hash(i, 5, 64)), 0.85f, 0.05f);
        }
        using (model.At(0, 0, deep + 0.22f))
            model.Rose(Garden.Blush, detail, new(0.9f, 0.1f, 0), new(0.75f, 1, 0), new(1.5f, 1.7f, 0), new(2.6f, 2.3f, 0));
        return model;
    }

    /// <summary>Adds a broken wall. The function returns its height along its length, from 0 to 1.</summary>
    static void Broken(Model model, Vector3 from, Vector3 to, Func<float, float> top, float step)
    {
        const float thick = 0.22f;
        int count = (int)MathF.Ceiling(Vector3.Distance(from, to) / step);
        var side = Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitY)) * thick;
        var ends = Vector3.Normalize(to - from) * thick;
        var (first, last) = (from - ends, to + ends);
        for (int i = 0; i < count; i++)
        {
            Vector3 a = Vector3.Lerp(first, last, i / (float)count), b = Vector3.Lerp(first, last, (i + 1f) / count);
            float high = top((i + 0.5f) / count) + (model.Chance(a) - 0.5f) * 0.45f;
            Vector3 foot = new(0, -0.5f, 0), rise = new(0, high, 0);
            model.Quad(a + side + foot, b + side + foot, b + side + rise, a + side + rise, Skin.Masonry, Paint.Sandstone * 0.88f);
            model.Quad(b - side + foot, a - side + foot, a - side + rise, b - side + rise, Skin.Masonry, Paint.Sandstone * 0.8f);
            model.Quad(a + side + rise, b + side + rise, b - side + rise, a - side + rise, Skin.Stone,
                Vector3.Lerp(Paint.Stone, Paint.Moss, 0.5f));
            // The side of a stone is visible where the next one is lower.
            model.Quad(a - side + foot, a + side + foot, a + side + rise, a - side + rise, Skin.Masonry, Paint.Sandstone * 0.84f);
            model.Quad(b + side + foot, b - side + foot, b - side + rise, b + side + rise, Skin.Masonry, Paint.Sandstone * 0.84f);
        }
    }

    /// <summary>A dried-up pond with cracked mud and an empty bucket.</summary>
    public static Model DryBed(int detail)
    {
        const float cell = 0.7f, reach = 6.4f;
        var model = new Model();
        int half = (int)(reach / cell) + 1;
        for (int row = -half; row <= half; row++)
            for (int column = -half; column <= half; column++)
            {
                var middle = Node(column, row);
                if (middle.Length() < reach * (0.86f + 0.14f * MathF.Sin(MathF.Atan2(middle.Y, middle.X) * 3)))
                    Plate(model, column, row, middle, detail);
            }
        if (detail > 0) return model;
        var fallen = Matrix4x4.CreateRotationX(1.45f) * Matrix4x4.CreateRotationY(0.7f) * Matrix4x4.CreateTranslation(2.7f, 0.18f, -1.6f);
        using (model.At(fallen))
        {
            model.Tube([new(0, 0, 0, 0.125f), new(0, 0.3f, 0, 0.17f), new(0, 0.31f, 0, 0.15f), new(0, 0.03f, 0, 0.11f),
                new(0, 0.02f, 0, 0.01f)], 10, Skin.Plain, Paint.Slate * 1.15f);
            model.Tube([new(-0.17f, 0.29f, 0, 0.008f), new(-0.12f, 0.42f, 0.05f, 0.008f), new(0.12f, 0.42f, 0.05f, 0.008f),
                new(0.17f, 0.29f, 0, 0.008f)], 3, Skin.Plain, Paint.Iron);
        }
        return model;

        static Vector2 Node(int column, int row) => cell * new Vector2(
            column + (row & 1) * 0.5f + 0.8f * (LandNoise.Hash(column, row, 65) - 0.5f),
            row * 0.9f + 0.75f * (LandNoise.Hash(column, row, 66) - 0.5f));

        // The corners are between the centres of neighbouring pieces.
        static void Plate(Model model, int column, int row, Vector2 middle, int detail)
        {
            int right = row & 1;
            ReadOnlySpan<(int X, int Z)> around = [(1, 0), (right, 1), (right - 1, 1), (-1, 0), (right - 1, -1), (right, -1)];
            float own = LandNoise.Hash(column, row, 67), rim = 0.024f + 0.016f * own;
            var tint = s_mud * (0.92f + 0.16f * own);
            Vector3[] path = new Vector3[6], gap = new Vector3[6];
            for (int i = 0; i < 6; i++)
            {
                var (a, b) = (around[i], around[(i + 1) % 6]);
                var corner = (middle + Node(column + a.X, row + a.Z) + Node(column + b.X, row + b.Z)) / 3;
                gap[i] = new(corner.X, 0.01f, corner.Y);
                corner = Vector2.Lerp(middle, corner, 0.9f);
                path[i] = new(corner.X, rim, corner.Y);
            }
            for (int i = 0; i < 4; i += 3)
            {
                model.Quad(path[(i + 3) % 6], path[i + 2], path[i + 1], path[i], Skin.Stone, tint, 0.8f);
                // The dark bottom of the cracks.
                model.Quad(gap[(i + 3) % 6], gap[i + 2], gap[i + 1], gap[i], Skin.Plain, tint * 0.45f, 0.8f);
            }
            var down = new Vector3(0, -rim - 0.03f, 0);
            for (int i = 0; i < 6 && detail == 0; i++)
                model.Quad(path[(i + 1) % 6] + down, path[i] + down, path[i], path[(i + 1) % 6], Skin.Plain, tint * 0.6f);
        }
    }

    /// <summary>A fox's den below roots; its entrance faces Z.</summary>
    public static Model FoxDen(int detail)
    {
        var model = new Model();
        int rings = detail == 0 ? 10 : 5;
        model.Lump(new(0, 0, -0.5f), new(1.7f, 0.95f, 1.25f), rings, 0.14f, 141, Skin.Stone, s_earth, s_moss);
        model.Lump(new(1.3f, -0.05f, -0.8f), new(1.2f, 0.6f, 1), rings - 2, 0.16f, 142, Skin.Stone, s_earth, s_moss);
        // The excavated earth in front of the den.
        model.Lump(new(0.05f, -0.06f, 1.15f), new(0.85f, 0.17f, 0.8f), rings - 3, 0.2f, 143, Skin.Stone, s_earth * 1.28f, s_earth * 1.32f);
        using (model.At(Matrix4x4.CreateRotationX(-0.35f) * Matrix4x4.CreateTranslation(0, 0.3f, 0.62f)))
        {
            int sides = detail == 0 ? 12 : 7;
            model.Tube([new(0, 0, 0.05f, 0.4f), new(0, 0, 0.1f, 0.33f), new(0, 0, 0.02f, 0.3f)], sides, Skin.Stone, s_earth * 0.8f);
            model.Tube([new(0, 0, 0.07f, 0.33f), new(0, 0, 0.072f, 0.001f)], sides, Skin.Plain, Paint.Dark * 0.35f);
        }
        if (detail > 0) return model;
        for (int i = 0; i < 5; i++)
        {
            float x = (i - 2) * 0.27f;
            model.Tube([new(x * 1.5f, 0.95f, -0.2f, 0.05f), new(x * 1.3f, 0.78f, 0.42f, 0.035f),
                new(x + 0.06f, 0.5f + 0.1f * (i % 2), 0.82f, 0.012f)], 4, Skin.Plain, Paint.Bark * (0.85f + 0.1f * (i % 2)));
        }
        return model;
    }

    /// <summary>Moss on and between small stones.</summary>
    public static Model Moss(int detail)
    {
        var model = new Model();
        for (int i = 0; i < (detail == 0 ? 13 : 7); i++)
        {
            float away = 0.34f * MathF.Sqrt(i * 6), size = 0.3f + 0.3f * LandNoise.Hash(i, 1, 68);
            var tint = s_moss * (0.85f + 0.35f * LandNoise.Hash(i, 2, 68));
            bool isStone = i % 4 == 3;
            model.Lump(new(MathF.Cos(i * 2.4f) * away, -0.02f, MathF.Sin(i * 2.4f) * away), new(size * 1.3f, size * 0.42f, size),
                detail == 0 ? 6 : 4, isStone ? 0.3f : 0.06f, 150 + i, Skin.Stone, isStone ? Paint.Rock * 0.9f : tint, tint * 1.12f);
        }
        return model;
    }

    /// <summary>Grass that was flattened by a sleeping horse.</summary>
    public static Model HerdBed(int detail)
    {
        var model = new Model();
        int count = detail == 0 ? 70 : 24;
        for (int i = 0; i < count; i++)
        {
            float turn = i * 2.4f, away = MathF.Sqrt((i + 0.5f) / count);
            Vector3 at = new(MathF.Cos(turn) * away * 1.15f, 0.02f + 0.05f * away * away, MathF.Sin(turn) * away * 0.85f);
            // Most blades lie in the direction in which the horse has turned.
            float lies = turn + 0.5f + 1.5f * (LandNoise.Hash(i, 3, 69) - 0.5f);
            Vector3 along = new(-MathF.Sin(lies), 0.08f * away, MathF.Cos(lies));
            var across = new Vector3(along.Z, 0, -along.X) * (detail == 0 ? 0.016f : 0.03f);
            var tip = at + along * (0.3f + 0.2f * LandNoise.Hash(i, 1, 69));
            model.Quad(at - across, tip - across * 0.3f, tip + across * 0.3f, at + across, Skin.Plain,
                Vector3.Lerp(new(172, 170, 104), new(126, 142, 78), LandNoise.Hash(i, 2, 69)));
        }
        return model;
    }

    /// <summary>Washing on a line of five metres between two posts.</summary>
    public static Model Washing(int detail)
    {
        var model = new Model();
        foreach (int side in (int[])[-1, 1])
        {
            model.Box(new(side * 2.6f, 0.95f, 0), new(0.1f, 2.4f, 0.1f), Skin.Timber, Paint.Weathered);
            model.Box(new(side * 2.6f, 2.1f, 0), new(0.08f, 0.08f, 0.6f), Skin.Timber, Paint.Weathered);
        }
        static float Line(float x) => 2.05f - 0.2f * (1 - x * x / 6.8f);
        static Vector4 Knot(int i) => new(-2.6f + i * 0.87f, Line(-2.6f + i * 0.87f), 0, 0.008f);
        for (int i = 0; i < 6 && detail == 0; i++) model.Tube([Knot(i), Knot(i + 1)], 3, Skin.Plain, Paint.Cream);
        ReadOnlySpan<(float X, float Wide, float Long, Vector3 Tint)> cloths =
        [
            (-1.85f, 1, 1.25f, new(240, 234, 220)), (-0.95f, 0.5f, 0.62f, new(150, 176, 188)), (-0.35f, 0.5f, 0.68f, new(214, 128, 108)),
            (0.35f, 0.62f, 0.7f, new(238, 214, 150)), (1.4f, 1.1f, 1.2f, new(226, 220, 230)),
        ];
        foreach (var (x, wide, length, tint) in cloths)
        {
            Hang(model, detail == 0 ? 12 : 4, detail == 0 ? 6 : 2, (u, v) =>
            {
                // Sags between the pegs, and hangs in folds that open towards the lower edge. The wind blows it aside.
                float away = (u - 0.5f) * wide, sags = 0.05f * wide * MathF.Sin(MathF.PI * u) * (1 - v);
                float folds = MathF.Sin(u * wide * 11 + x * 5) + 0.5f * MathF.Sin(u * wide * 19 + x * 3);
                return new(x + away * (1 - 0.05f * v), Line(x + away) - sags - length * v * (1 - 0.02f * folds),
                    0.16f * length * v * v + 0.045f * folds * MathF.Sqrt(v));
            }, tint);
            if (detail == 0) foreach (int side in (int[])[-1, 1])
                model.Box(new(x + side * wide * 0.46f, Line(x + side * wide * 0.46f), 0), new(0.02f, 0.09f, 0.03f), Skin.Plain, Paint.Cut);
        }
        return model;
    }

    /// <summary>Adds a cloth that is visible from both sides.</summary>
    /// <param name="place">Returns a point of the cloth; u is from 0 to 1 along the line, v from 0 to 1 downwards.</param>
    static void Hang(Model model, int columns, int rows, Func<float, float, Vector3> place, Vector3 tint)
    {
        const float step = 0.01f;
        foreach (int side in (int[])[-1, 1])
        {
            var (points, normals, triangles) = (new List<Vector3>(), new List<Vector3>(), new List<int>());
            for (int row = 0; row <= rows; row++)
                for (int column = 0; column <= columns; column++)
                {
                    float u = column / (float)columns, v = row / (float)rows;
                    var along = place(u + step, v) - place(u - step, v);
                    var down = place(u, v + step) - place(u, MathF.Max(v - step, 0));
                    points.Add(place(u, v));
                    normals.Add(Vector3.Normalize(Vector3.Cross(along, down)) * side);
                    if (row == 0 || column == 0) continue;
                    int here = points.Count - 1, above = here - columns - 1;
                    triangles.AddRange(side > 0 ? [above - 1, above, here, above - 1, here, here - 1]
                        : [above - 1, here, above, above - 1, here - 1, here]);
                }
            model.Add(new Shape([.. points], [.. triangles]) { Normals = [.. normals] }, Skin.Plain, (_, _) => tint);
        }
    }

    /// <summary>A flying kite with its line and peg. It is bright from below, as if the sun shone through it.</summary>
    public static Model Kite(int detail)
    {
        var model = new Model();
        Vector3 peg = new(0, 0.35f, 0), sail = new(1.2f, 6.4f, 5.6f);
        model.Tube([new(0, -0.2f, 0, 0.045f), new(0.02f, 0.5f, 0, 0.04f)], 6, Skin.Timber, Paint.Weathered);
        using (model.At(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.12f, 0.36f, 0)))
            model.Tube([new(0, 0, 0, 0.07f), new(0, 0.2f, 0, 0.07f)], 7, Skin.Plain, Garden.Red);
        // The line sags.
        const int parts = 8;
        for (int i = 0; i < parts; i++)
            model.Tube([new(On(i / (float)parts), 0.009f), new(On((i + 1f) / parts), 0.009f)], 3, Skin.Plain, Paint.Cream);
        model.Pose = Matrix4x4.CreateRotationX(-0.75f) * Matrix4x4.CreateRotationY(0.35f) * Matrix4x4.CreateTranslation(sail);
        Vector3 foot = new(0, -1.25f, 0), top = new(0, 0.85f, 0), left = new(-0.85f, 0.25f, 0), right = new(0.85f, 0.25f, 0),
            keel = new(0, 0.25f, 0.16f);
        foreach (var (a, b, c, tint) in (ReadOnlySpan<(Vector3, Vector3, Vector3, Vector3)>)[(foot, right, keel, new(214, 82, 62)),
            (right, top, keel, new(238, 178, 78)), (top, left, keel, new(214, 82, 62)), (left, foot, keel, new(238, 178, 78))])
        {
            model.Quad(a, b, c, c, Skin.Plain, tint, glow: 0.12f);
            model.Quad(b, a, c, c, Skin.Plain, tint, glow: 0.12f);
        }
        for (int bow = 0; bow < 9; bow++)
        {
            model.Tube([new(Tail(bow), 0.012f), new(Tail(bow + 1), 0.012f)], 3, Skin.Plain, Paint.Cream);
            model.Plank(Tail(bow + 1) - new Vector3(0.16f, 0.04f, 0), Tail(bow + 1) + new Vector3(0.16f, 0.04f, 0), 0.1f, 0.01f,
                bow % 2 == 0 ? Garden.Red : Garden.Yellow, Skin.Plain);
        }
        return model;

        Vector3 On(float t) => Vector3.Lerp(peg, sail, t) - new Vector3(0, 0.9f * 4 * t * (1 - t), 0);
        static Vector3 Tail(int bow) => new(MathF.Sin(bow * 0.9f) * 0.22f, -1.25f - bow * 0.3f, -bow * 0.1f);
    }
}
