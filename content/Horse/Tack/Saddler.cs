namespace Content;

/// <summary>The material of a piece of tack; the shader knows it by its number.</summary>
enum TackStuff : byte { Leather, Suede, Steel, Rubber, Quilt, Binding, Piping }

/// <summary>A point of a strap's path, and the direction in which the strap faces there.</summary>
readonly record struct StrapPoint(Vector3 Place, Vector3 Up);

/// <summary>
/// Builds tack from rows of points, so that all edges are clean lines. Texture coordinates are in metres: along an edge, and away from it.
/// Vertex colours contain shade and material.
/// </summary>
static class Saddler
{
    static readonly float[] s_bevel = [-1.1f, -0.2f, 0.2f, 1.1f, -1.1f];

    /// <summary>
    /// Builds a grid of triangles. Its front is on the side of the cross product of the directions along rows and along columns.
    /// </summary>
    public static Shape Grid(int rows, int columns, TackStuff stuff, Func<int, int, (Vector3 Place, Vector2 Uv, float Shade)> at)
    {
        var corners = Enumerable.Range(0, rows * columns).Select(i => at(i / columns, i % columns)).ToArray();
        var triangles = new List<int>();
        for (int i = 0; i < (rows - 1) * columns; i++)
        {
            if (i % columns == columns - 1) continue;
            Add(i, i + columns, i + 1);
            Add(i + 1, i + columns, i + columns + 1);
        }
        var shape = new Shape([.. corners.Select(corner => corner.Place)], [.. triangles])
        {
            Uvs = [.. corners.Select(corner => corner.Uv)],
            Colours = [.. corners.Select(corner => new Colour32((byte)(corner.Shade * 127), (byte)stuff, 0))],
        };
        shape.Normals = Normals(shape);
        shape.FindTangents();
        return shape;

        void Add(int a, int b, int c)
        {
            if (corners[a].Place != corners[c].Place && corners[b].Place != corners[c].Place) triangles.AddRange([a, b, c]);
        }
    }

    static Vector3[] Normals(Shape shape)
    {
        int[] sites = shape.Sites();
        var sums = new Vector3[sites.Length];
        for (int t = 0; t < shape.TriangleCount; t++)
        {
            var face = Vector3.Cross(shape.Corner(t, 1) - shape.Corner(t, 0), shape.Corner(t, 2) - shape.Corner(t, 0));
            for (int k = 0; k < 3; k++) sums[sites[shape.Triangles[t * 3 + k]]] += face;
        }
        // In the middle plane, the mirrored half must be considered too.
        return [.. sites.Select(i => Vector3.Normalize(shape.Points[i].X == 0 ? sums[i] with { X = 0 } : sums[i]))];
    }

    /// <summary>Builds a flat strap with darker edges. Its back is at the given points.</summary>
    public static Shape Strap(StrapPoint[] way, float wide, float thick, TackStuff stuff = TackStuff.Leather, float shade = 1)
    {
        float half = wide / 2, face = half - MathF.Min(thick * 0.6f, half * 0.4f);
        var strap = Sweep(way, [new(-half, 0), new(-face, thick), new(face, thick), new(half, 0)], stuff,
            corner => corner.Y > 0 ? shade : shade * 0.7f);
        // The normals of the vertices alone would make it look round and would cause reflections at its edges.
        for (int i = 0; i < strap.Points.Length; i += 5)
        {
            var flat = Vector3.Normalize(strap.Normals[i + 1] + strap.Normals[i + 2]);
            var side = Vector3.Normalize(strap.Points[i + 3] - strap.Points[i]);
            for (int k = 0; k < 5; k++) strap.Normals[i + k] = Vector3.Normalize(flat + side * s_bevel[k]);
        }
        return strap;
    }

    public static Shape Cord(StrapPoint[] way, float radius, int sides, TackStuff stuff, float shade = 1) =>
        Sweep(way, Circle(radius, sides), stuff, _ => shade);

    static Shape Sweep(StrapPoint[] way, Vector2[] section, TackStuff stuff, Func<Vector2, float> shade) =>
        Grid(way.Length, section.Length + 1, stuff, (i, k) =>
    {
        bool isRing = way[0].Place == way[^1].Place, isEnd = i == 0 || i == way.Length - 1;
        var (before, after) = isRing && isEnd ? (way[^2], way[1]) : (way[Math.Max(i - 1, 0)], way[Math.Min(i + 1, way.Length - 1)]);
        var along = Vector3.Normalize(after.Place - before.Place);
        var side = Vector3.Normalize(Vector3.Cross(way[i].Up, along));
        var corner = section[k % section.Length];
        var place = way[i].Place + side * corner.X + Vector3.Cross(along, side) * corner.Y;
        // Straps have no seams, so the coordinate is far from any edge. Ends in the middle plane meet their mirror image there.
        return (isEnd && MathF.Abs(way[i].Place.X) < 0.001f && MathF.Abs(along.X) > 0.5f ? place with { X = 0 } : place,
            new(i * 0.05f, 1 + k), shade(corner));
    });

    /// <summary>Builds a steel ring through points that are given relative to a position: to the side and ahead.</summary>
    public static Shape Ring(StrapPoint at, Vector3 ahead, Vector2[] outline, float radius, int sides)
    {
        var side = Vector3.Normalize(Vector3.Cross(at.Up, ahead));
        ahead = Vector3.Cross(side, at.Up);
        return Cord([.. outline.Append(outline[0]).Select(p => at with { Place = at.Place + side * p.X + ahead * p.Y })],
            radius, sides, TackStuff.Steel);
    }

    /// <summary>Builds a buckle with its tongue, and the loop that holds the end of the strap.</summary>
    public static Shape Buckle(StrapPoint on, Vector3 along, float wide)
    {
        along = Vector3.Normalize(along - on.Up * Vector3.Dot(along, on.Up));
        float x = wide / 2 + 0.001f, y = wide * 0.6f;
        StrapPoint At(float ahead, float up) => on with { Place = on.Place + along * ahead + on.Up * up };
        return Shape.Together(
            Ring(At(0, 0.001f), along, [new(-x, -y), new(x, -y), new(x, y * 0.6f), new(x * 0.5f, y), new(-x * 0.5f, y), new(-x, y * 0.6f)],
                0.0021f, 3),
            Cord([At(-y * 0.2f, 0), At(y, 0.003f)], 0.0014f, 3, TackStuff.Steel),
            Strap([At(y + 0.014f, -0.003f), At(y + 0.023f, -0.003f)], wide + 0.005f, 0.006f, shade: 0.7f));
    }

    public static Vector2[] Circle(float radius, int corners) =>
        [.. Enumerable.Range(0, corners)
            .Select(i => new Vector2(MathF.Sin(i * MathF.Tau / corners), MathF.Cos(i * MathF.Tau / corners)) * radius)];

    /// <summary>Returns a smooth closed line through the points, with this number of steps between two of them.</summary>
    public static Vector2[] Round(int steps, params Vector2[] points)
    {
        Vector3 At(int i) => new(points[(i + points.Length) % points.Length], 0);
        return [.. Enumerable.Range(0, points.Length * steps)
            .Select(n => (Index: n / steps, Share: n % steps / (float)steps))
            .Select(at => Spline.Between(At(at.Index - 1), At(at.Index), At(at.Index + 1), At(at.Index + 2), at.Share).AsVector2())];
    }

    /// <summary>Returns parts that were built for the right side together with their mirror image.</summary>
    public static Shape Pair(params Shape[] parts)
    {
        var right = Shape.Together(parts);
        return Shape.Together(right, Left(right));
    }

    public static Shape Left(Shape right) => right with
    {
        Points = [.. right.Points.Select(Flip)], Normals = [.. right.Normals.Select(Flip)],
        Triangles = [.. Enumerable.Reverse(right.Triangles)],
        Tangents = [.. right.Tangents.Select(t => new Vector4(-t.X, t.Y, t.Z, -t.W))],
    };

    static Vector3 Flip(Vector3 p) => p with { X = -p.X };

    /// <summary>Returns where a line from inside the horse leaves the body.</summary>
    public static Vector3 Out(Vector3 inside, Vector3 way, float most = 0.5f)
    {
        const float Step = 0.01f;
        float far = 0;
        while (far < most && HorseBody.Earless(inside + way * (far + Step)) < 0) far += Step;
        for (float step = Step / 2; step > 0.0002f; step /= 2)
            if (HorseBody.Earless(inside + way * (far + step)) < 0) far += step;
        return inside + way * far;
    }
}
