namespace Content;

/// <summary>Cuts shapes along distance fields.</summary>
static class Tailor
{
    /// <summary>Assigns another material where the field is negative; triangles are cut along its edge.</summary>
    public static Shape Dye(Shape shape, int look, Func<Vector3, float> where)
    {
        var points = shape.Points.ToList();
        var values = shape.Points.AsParallel().AsOrdered().Select(where).ToList();
        // Cuts very close to a point would create thin triangles.
        for (int i = 0; i < values.Count; i++) if (MathF.Abs(values[i]) < 0.0004f) values[i] = 0;
        var (triangles, looks) = (new List<int>(), new List<int>());
        var cuts = new Dictionary<(int, int), int>();
        var ring = new List<int>(4);
        for (int f = 0; f < shape.TriangleCount; f++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                ring.Clear();
                for (int k = 0; k < 3; k++)
                {
                    int a = shape.Triangles[f * 3 + k], b = shape.Triangles[f * 3 + (k + 1) % 3];
                    if (values[a] * side >= 0) ring.Add(a);
                    if (values[a] * values[b] < 0) ring.Add(Between(a, b));
                }
                if (side < 0 && ring.TrueForAll(i => values[i] == 0)) continue;
                for (int k = 2; k < ring.Count; k++)
                {
                    triangles.AddRange([ring[0], ring[k - 1], ring[k]]);
                    looks.Add(side < 0 ? look : shape.LookOf(f));
                }
            }
        return WithBorders([.. points], [.. triangles], [.. looks]);

        int Between(int a, int b)
        {
            if (a > b) (a, b) = (b, a);
            if (cuts.TryGetValue((a, b), out int cut)) return cut;
            points.Add(Vector3.Lerp(points[a], points[b], values[a] / (values[a] - values[b])));
            values.Add(0);
            return cuts[(a, b)] = points.Count - 1;
        }
    }

    /// <summary>Removes all triangles that lie completely where the field is negative.</summary>
    public static Shape Without(Shape shape, Func<Vector3, float> where)
    {
        var gone = shape.Points.AsParallel().AsOrdered().Select(p => where(p) < 0).ToArray();
        bool IsGone(int face) => gone[shape.Triangles[face * 3]] && gone[shape.Triangles[face * 3 + 1]]
            && gone[shape.Triangles[face * 3 + 2]];
        int[] kept = [.. Enumerable.Range(0, shape.TriangleCount).Where(face => !IsGone(face))];
        return WithBorders(shape.Points, [.. kept.SelectMany(f => shape.Triangles[(f * 3)..(f * 3 + 3)])], [.. kept.Select(shape.LookOf)]);
    }

    /// <summary>
    /// Gives each point only one material, so that the border between two materials is kept when the shape is simplified.
    /// </summary>
    static Shape WithBorders(Vector3[] points, int[] triangles, int[] looks)
    {
        var numbers = new Dictionary<(int Point, int Look), int>();
        var places = new List<Vector3>();
        for (int i = 0; i < triangles.Length; i++)
        {
            var key = (triangles[i], looks[i / 3]);
            if (!numbers.TryGetValue(key, out int number))
            {
                numbers[key] = number = places.Count;
                places.Add(points[triangles[i]]);
            }
            triangles[i] = number;
        }
        return new([.. places], triangles) { Looks = looks };
    }
}
