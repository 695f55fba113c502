namespace Content;

/// <summary>Cuts a shape into connected islands.</summary>
sealed class Unwrap
{
    readonly Shape m_shape;
    /// <summary>For each corner, the triangle on the other side of the edge that starts there; -1 if there is none.</summary>
    readonly int[] m_beside;
    readonly int[] m_islands;
    /// <summary>For each cut and triangle.</summary>
    readonly bool[][] m_sides, m_open;

    /// <summary>Cuts the shape. The islands have no points in common.</summary>
    public static (Shape Shape, List<Island> Islands) Cut(Shape shape, ICuttingPattern pattern)
    {
        var work = new Unwrap(shape, pattern);
        var (triangles, sources) = work.Split();
        var islands = new List<Island>();
        foreach (var group in Enumerable.Range(0, shape.TriangleCount).GroupBy(f => work.m_islands[f]).OrderBy(g => g.Key))
        {
            int[] mine = [.. group.SelectMany(f => new[] { triangles[f * 3], triangles[f * 3 + 1], triangles[f * 3 + 2] })];
            islands.Add(new() { Id = group.Key, Triangles = mine, Points = [.. mine.Distinct()] });
        }
        return (shape.Picked(sources, triangles, shape.Looks), islands);
    }

    Unwrap(Shape shape, ICuttingPattern pattern)
    {
        m_shape = shape;
        int[] corners = shape.Triangles;
        var edges = new Dictionary<(int, int), int>(corners.Length);
        for (int i = 0; i < corners.Length; i++) edges[(corners[i], corners[Next(i)])] = i / 3;
        m_beside = [.. corners.Select((p, i) => edges.GetValueOrDefault((corners[Next(i)], p), -1))];

        var faces = Enumerable.Range(0, shape.TriangleCount);
        Vector3[] middles = [.. faces.Select(shape.Middle)], normals = [.. faces.Select(NormalOf)];
        m_islands = [.. middles.Select(pattern.Island)];
        Settle(m_islands);
        (m_sides, m_open) = (new bool[pattern.Cuts][], new bool[pattern.Cuts][]);
        for (int cut = 0; cut < pattern.Cuts; cut++)
        {
            var answers = m_islands.Select((island, f) => pattern.Cut(island, cut, middles[f], normals[f])).ToArray();
            var sides = answers.Select((answer, f) => (m_islands[f], answer.Side)).ToArray();
            Settle(sides);
            m_sides[cut] = [.. sides.Select(s => s.Side)];
            m_open[cut] = [.. answers.Select(answer => answer.Open)];
        }
    }

    Vector3 NormalOf(int face)
    {
        var a = m_shape.Corner(face, 0);
        return Vector3.Normalize(Vector3.Cross(m_shape.Corner(face, 1) - a, m_shape.Corner(face, 2) - a));
    }

    static int Next(int i) => i % 3 == 2 ? i - 2 : i + 1;

    bool AreJoined(int f, int g)
    {
        if (m_islands[f] != m_islands[g]) return false;
        for (int cut = 0; cut < m_sides.Length; cut++)
            if (m_sides[cut][f] != m_sides[cut][g] && m_open[cut][f] && m_open[cut][g]) return false;
        return true;
    }

    /// <summary>
    /// Returns new triangles, and the old point for each new one. Triangles around a point share it only if they are connected.
    /// </summary>
    (int[] Triangles, List<int> Sources) Split()
    {
        int[] corners = m_shape.Triangles, split = new int[corners.Length];
        Array.Fill(split, -1);
        var sources = new List<int>();
        var stack = new Stack<int>();
        for (int start = 0; start < corners.Length; start++)
        {
            if (split[start] >= 0) continue;
            int point = corners[start];
            stack.Push(start);
            while (stack.TryPop(out int at))
            {
                if (split[at] >= 0) continue;
                split[at] = sources.Count;
                foreach (int edge in (ReadOnlySpan<int>)[at, Next(Next(at))])
                    if (m_beside[edge] is >= 0 and int g && AreJoined(at / 3, g))
                        for (int j = g * 3; j < g * 3 + 3; j++) if (corners[j] == point) stack.Push(j);
            }
            sources.Add(point);
        }
        return (split, sources);
    }

    /// <summary>
    /// Changes the labels of isolated triangles to those of their surroundings, until each label is a single connected area.
    /// </summary>
    void Settle<T>(T[] labels) where T : struct, IEquatable<T>
    {
        for (int round = 0; round < 20; round++)
        {
            Smooth(labels);
            var (patches, sizes) = Patches(labels);
            var largest = new Dictionary<T, int>();
            for (int f = 0; f < labels.Length; f++) largest[labels[f]] = Math.Max(largest.GetValueOrDefault(labels[f]), sizes[patches[f]]);
            bool done = true;
            for (int f = 0; f < labels.Length; f++)
            {
                if (sizes[patches[f]] == largest[labels[f]]) continue;
                done = false;
                for (int k = 0; k < 3; k++)
                    if (m_beside[f * 3 + k] is >= 0 and int g && patches[g] != patches[f]) labels[f] = labels[g];
            }
            if (done) return;
        }
    }

    /// <summary>Changes the label of triangles that have two neighbours with another one.</summary>
    void Smooth<T>(T[] labels) where T : struct, IEquatable<T>
    {
        for (int f = 0; f < labels.Length; f++)
            for (int k = 0; k < 3; k++)
                if (m_beside[f * 3 + k] is >= 0 and int g && m_beside[f * 3 + (k + 1) % 3] is >= 0 and int h && labels[g].Equals(labels[h]))
                {
                    labels[f] = labels[g];
                    break;
                }
    }

    (int[] Patches, List<int> Sizes) Patches<T>(T[] labels) where T : struct, IEquatable<T>
    {
        var patches = new int[labels.Length];
        Array.Fill(patches, -1);
        var sizes = new List<int>();
        var stack = new Stack<int>();
        for (int start = 0; start < labels.Length; start++)
        {
            if (patches[start] >= 0) continue;
            sizes.Add(0);
            stack.Push(start);
            while (stack.TryPop(out int f))
            {
                if (patches[f] >= 0) continue;
                patches[f] = sizes.Count - 1;
                sizes[^1]++;
                for (int k = 0; k < 3; k++)
                    if (m_beside[f * 3 + k] is >= 0 and int g && patches[g] < 0 && labels[g].Equals(labels[f])) stack.Push(g);
            }
        }
        return (patches, sizes);
    }
}
