namespace Content;

/// <summary>Called for each texture pixel on the shape, with its position there and the number of its island.</summary>
delegate void TexelPainter(int texel, int island, Vector3 place, Vector3 normal, Vector4 tangent);

/// <summary>
/// A shape laid out in its texture, ready to be painted. Each island has a hem of a few pixels that continues its border, so that texture
/// filtering never uses unpainted pixels.
/// </summary>
sealed class Sheet
{
    const int HemTexels = 5, Bands = 16;

    /// <summary>Width and height in pixels.</summary>
    public int Size { get; }

    /// <summary>The islands with their hems. Each island has a material index of its own, in the order of the given list.</summary>
    public Shape Shape { get; }

    public Sheet(Shape shape, IReadOnlyList<Island> islands, int size)
    {
        Size = size;
        var uvs = new List<Vector2>();
        var sources = new List<int>();
        var triangles = new List<int>();
        var looks = new List<int>();
        foreach (var island in islands)
        {
            int first = uvs.Count;
            foreach (int p in island.Points) { uvs.Add(shape.Uvs[p]); sources.Add(p); }
            var numbers = island.Numbers();
            int[] corners = [.. island.Triangles.Select(p => first + numbers[p])];
            // The hem comes first, so that the island is painted over it.
            AddHem(corners, uvs, sources, triangles, (float)HemTexels / size);
            triangles.AddRange(corners);
            while (looks.Count < triangles.Count / 3) looks.Add(islands.Index().First(i => i.Item == island).Index);
        }
        Shape = shape.Picked(sources, [.. triangles], [.. looks]);
        Shape.Uvs = [.. uvs];
    }

    static void AddHem(int[] corners, List<Vector2> uvs, List<int> sources, List<int> triangles, float width)
    {
        var edges = new HashSet<(int, int)>(corners.Length);
        for (int i = 0; i < corners.Length; i++) edges.Add((corners[i], corners[i % 3 == 2 ? i - 2 : i + 1]));
        foreach (var (a, b) in edges)
        {
            if (edges.Contains((b, a))) continue;
            Vector2 along = Vector2.Normalize(uvs[b] - uvs[a]) * width, outward = new(-along.Y, along.X);
            int c = uvs.Count;
            uvs.Add(uvs[b] + outward + along / 2);
            uvs.Add(uvs[a] + outward - along / 2);
            sources.AddRange([sources[b], sources[a]]);
            triangles.AddRange([a, c, b, a, c + 1, c]);
        }
    }

    /// <summary>Calls the painter on all cores, but never for the same pixel at the same time. Row 0 is at the bottom.</summary>
    public void Paint(TexelPainter painter) => Parallel.For(0, Bands, band =>
    {
        for (int f = 0; f < Shape.TriangleCount; f++) Paint(painter, f, band * Size / Bands, (band + 1) * Size / Bands);
    });

    void Paint(TexelPainter painter, int face, int from, int to)
    {
        int ia = Shape.Triangles[face * 3], ib = Shape.Triangles[face * 3 + 1], ic = Shape.Triangles[face * 3 + 2];
        Vector2 half = new(0.5f), a = Shape.Uvs[ia] * Size - half, b = Shape.Uvs[ib] * Size - half, c = Shape.Uvs[ic] * Size - half;
        float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-9f) return;
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        for (int y = Math.Max(from, (int)MathF.Ceiling(low.Y)); y < to && y <= high.Y; y++)
            for (int x = Math.Max(0, (int)MathF.Ceiling(low.X)); x < Size && x <= high.X; x++)
            {
                float v = ((x - a.X) * (c.Y - a.Y) - (y - a.Y) * (c.X - a.X)) / area;
                float w = ((b.X - a.X) * (y - a.Y) - (b.Y - a.Y) * (x - a.X)) / area;
                if (v < -1e-5f || w < -1e-5f || v + w > 1.00001f) continue;
                var share = new Vector3(1 - v - w, v, w);
                var normal = Vector3.Normalize(Mix(Shape.Normals, share));
                painter(y * Size + x, Shape.LookOf(face), Mix(Shape.Points, share), normal, Tangent(normal, share));
            }

        Vector3 Mix(Vector3[] of, Vector3 share) => of[ia] * share.X + of[ib] * share.Y + of[ic] * share.Z;
        Vector4 Tangent(Vector3 normal, Vector3 share)
        {
            if (Shape.Tangents.Length == 0) return default;
            var mixed = (Shape.Tangents[ia] * share.X + Shape.Tangents[ib] * share.Y + Shape.Tangents[ic] * share.Z).AsVector3();
            return new(Vector3.Normalize(mixed - normal * Vector3.Dot(mixed, normal)), Shape.Tangents[ia].W);
        }
    }
}
