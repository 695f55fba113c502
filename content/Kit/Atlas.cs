namespace Content;

/// <summary>Packs islands into a texture: the largest first, each at the lowest free position and in the rotation that fits best.</summary>
static class Atlas
{
    const int Cells = 256, Margin = 1, Words = Cells / 64, Nowhere = int.MaxValue / 4;

    /// <summary>The cells that an island covers.</summary>
    readonly record struct Mask(ulong[] Bits, int Width, int Height);

    /// <summary>Assigns the texture coordinates and returns their scale per metre.</summary>
    /// <param name="worth">Returns the resolution of an island relative to the others.</param>
    public static float Pack(Shape shape, IReadOnlyList<Island> islands, Func<int, float>? worth = null)
    {
        worth ??= _ => 1;
        foreach (var island in islands) SetUpright(island);
        var order = islands.OrderByDescending(i => Size(i).X * Size(i).Y * worth(i.Id)).ToList();
        float low = 0, high = 1 / order.Max(i => MathF.Max(Size(i).X, Size(i).Y) * worth(i.Id));
        (int X, int Y, int Turn)[] best = [], spots = new (int, int, int)[order.Count];
        for (int round = 0; round < 12 || best.Length == 0; round++)
        {
            float scale = (low + high) / 2;
            if (Fits(order, scale, worth, spots)) (low, best) = (scale, [.. spots]); else high = scale;
        }
        shape.Uvs = new Vector2[shape.Points.Length];
        for (int i = 0; i < order.Count; i++)
        {
            Vector2[] places = Turned(order[i], best[i].Turn, low * worth(order[i].Id));
            for (int k = 0; k < places.Length; k++) shape.Uvs[order[i].Points[k]] = places[k] + new Vector2(best[i].X, best[i].Y) / Cells;
        }
        return low;
    }

    static Vector2 Size(Island island) => island.Flat.Aggregate(Vector2.Max);

    /// <summary>
    /// Rotates an island so that its bounding box is as small as possible, and moves it to the origin. The island is mirrored, so that text
    /// in the texture is readable on the body.
    /// </summary>
    static void SetUpright(Island island)
    {
        Vector2[] best = [];
        float least = float.MaxValue;
        for (int degrees = 0; degrees < 90; degrees += 2)
        {
            var turn = Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateRotation(degrees * MathF.PI / 180);
            Vector2[] turned = [.. island.Flat.Select(p => Vector2.Transform(p, turn))];
            Vector2 low = turned.Aggregate(Vector2.Min), size = turned.Aggregate(Vector2.Max) - low;
            if (size.X * size.Y >= least) continue;
            least = size.X * size.Y;
            best = [.. turned.Select(p => p - low)];
        }
        island.Flat = best;
    }

    /// <summary>Returns the island rotated by a multiple of 90 degrees, scaled, and moved away from the origin by the margin.</summary>
    static Vector2[] Turned(Island island, int turn, float scale)
    {
        var (w, h) = (Size(island).X, Size(island).Y);
        Vector2 Turn(Vector2 p) => turn switch { 0 => p, 1 => new(h - p.Y, p.X), 2 => new(w - p.X, h - p.Y), _ => new(p.Y, w - p.X) };
        return [.. island.Flat.Select(p => Turn(p) * scale + new Vector2(Margin + 0.5f) / Cells)];
    }

    static bool Fits(List<Island> order, float scale, Func<int, float> worth, (int, int, int)[] spots)
    {
        var taken = new ulong[Cells * Words];
        for (int i = 0; i < order.Count; i++)
        {
            var found = new (int X, int Y)[4];
            var masks = new Mask[4];
            Parallel.For(0, 4, turn =>
            {
                masks[turn] = MaskOf(order[i], Turned(order[i], turn, scale * worth(order[i].Id)));
                found[turn] = Lowest(taken, masks[turn]);
            });
            int best = 0;
            for (int turn = 1; turn < 4; turn++)
                if (found[turn].Y + masks[turn].Height < found[best].Y + masks[best].Height) best = turn;
            if (found[best].Y == Nowhere) return false;
            spots[i] = (found[best].X, found[best].Y, best);
            for (int y = 0; y < masks[best].Height; y++)
                for (int word = 0; word < Words; word++)
                    taken[(found[best].Y + y) * Words + word] |= Shifted(masks[best].Bits, y * Words, word, found[best].X);
        }
        return true;
    }

    static (int X, int Y) Lowest(ulong[] taken, Mask mask)
    {
        for (int y = 0; y + mask.Height <= Cells; y++)
            for (int x = 0; x + mask.Width <= Cells; x++)
                if (IsFree(taken, mask, x, y)) return (x, y);
        return (0, Nowhere);
    }

    static bool IsFree(ulong[] taken, Mask mask, int x, int y)
    {
        for (int row = 0; row < mask.Height; row++)
            for (int word = x / 64; word < Words; word++)
                if ((taken[(y + row) * Words + word] & Shifted(mask.Bits, row * Words, word, x)) != 0) return false;
        return true;
    }

    static ulong Shifted(ulong[] bits, int row, int word, int by)
    {
        int whole = word - by / 64, rest = by % 64;
        ulong result = whole >= 0 ? bits[row + whole] << rest : 0;
        return rest > 0 && whole > 0 ? result | bits[row + whole - 1] >> (64 - rest) : result;
    }

    /// <summary>Returns the cells that an island covers, extended by the margin.</summary>
    static Mask MaskOf(Island island, Vector2[] places)
    {
        var size = places.Aggregate(Vector2.Max) * Cells + new Vector2(Margin + 1);
        int width = (int)size.X, height = (int)size.Y;
        if (width > Cells || height > Cells) return new([], Nowhere, Nowhere);
        var numbers = island.Numbers();
        var bits = new ulong[height * Words];
        float reach = (Margin + 0.71f) / Cells;
        for (int f = 0; f < island.Triangles.Length; f += 3)
        {
            Vector2 a = Corner(f), b = Corner(f + 1), c = Corner(f + 2), edge = new(reach);
            Vector2 low = (Vector2.Min(a, Vector2.Min(b, c)) - edge) * Cells, high = (Vector2.Max(a, Vector2.Max(b, c)) + edge) * Cells;
            for (int y = Math.Max((int)low.Y, 0); y <= Math.Min(high.Y, height - 1); y++)
                for (int x = Math.Max((int)low.X, 0); x <= Math.Min(high.X, width - 1); x++)
                    if (Distance(new Vector2(x + 0.5f, y + 0.5f) / Cells, a, b, c) < reach) bits[y * Words + x / 64] |= 1ul << x % 64;
        }
        return new(bits, width, height);

        Vector2 Corner(int i) => places[numbers[island.Triangles[i]]];
    }

    /// <summary>Returns the distance from a point to a triangle; 0 if it is inside.</summary>
    static float Distance(Vector2 p, Vector2 a, Vector2 b, Vector2 c)
    {
        static float Cross(Vector2 u, Vector2 v) => u.X * v.Y - u.Y * v.X;
        static float Edge(Vector2 p, Vector2 a, Vector2 b)
        {
            Vector2 ab = b - a, ap = p - a;
            return (ap - ab * Math.Clamp(Vector2.Dot(ap, ab) / MathF.Max(ab.LengthSquared(), 1e-12f), 0, 1)).Length();
        }
        float u = Cross(b - a, p - a), v = Cross(c - b, p - b), w = Cross(a - c, p - c);
        if (u >= 0 == v >= 0 && v >= 0 == w >= 0) return 0;
        return MathF.Min(Edge(p, a, b), MathF.Min(Edge(p, b, c), Edge(p, c, a)));
    }
}
