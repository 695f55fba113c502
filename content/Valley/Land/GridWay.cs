namespace Content.Valley;

/// <summary>Finds the cheapest way on a square grid. The cost of a step is a function of its two points and its length.</summary>
sealed class GridWay(int side, float cell, float half, (int X, int Z)[] steps, Func<int, int, float, float> cost)
{
    /// <summary>Adds points along the way, with this number of steps between them, and the end point.</summary>
    public void Between(Vector2 from, Vector2 to, int every, List<Vector4> points)
    {
        int start = Index(from), goal = Index(to);
        var next = Search(start, goal);
        int step = 0;
        for (int i = start; i != goal; i = next[i])
            if (++step % every == every - 1) points.Add(new(i % side * cell - half, i / side * cell - half, 0, 0));
        // Two points very close to each other would distort the curve through them.
        if (points.Count > 1 && Vector2.Distance(Curve.Flat(points[^1]), to) < (every + 1) / 2 * cell) points.RemoveAt(points.Count - 1);
        points.Add(new(to, 0, 0));
    }

    /// <summary>Searches from the goal to the start, so that each point knows the next one on the way.</summary>
    Dictionary<int, int> Search(int start, int goal)
    {
        var known = new Dictionary<int, float> { [goal] = 0 };
        var next = new Dictionary<int, int>();
        var queue = new PriorityQueue<int, float>([(goal, 0f)]);
        while (queue.TryDequeue(out int i, out float soFar) && i != start)
        {
            if (soFar > known[i]) continue;
            foreach (var (dx, dz) in steps)
            {
                int x = i % side + dx, z = i / side + dz, n = z * side + x;
                if ((uint)x >= side || (uint)z >= side) continue;
                float total = soFar + cost(i, n, MathF.Sqrt(dx * dx + dz * dz) * cell);
                if (known.TryGetValue(n, out float best) && best <= total) continue;
                known[n] = total;
                next[n] = i;
                queue.Enqueue(n, total);
            }
        }
        return next;
    }

    int Index(Vector2 place) => (int)((place.Y + half) / cell + 0.5f) * side + (int)((place.X + half) / cell + 0.5f);
}
