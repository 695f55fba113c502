namespace Content.Valley;

/// <summary>Adds the trails, changing the height of the ground so that horses can climb them.</summary>
sealed partial class Land
{
    const float Grade = 0.2f;

    /// <summary>Adds all trails together, so that there are no steps where they meet.</summary>
    void LayTrails()
    {
        var level = new float[Size * Size];
        var weight = new float[Size * Size];
        var most = new float[Size * Size];
        for (int k = 0; k < Trails.Length; k++)
        {
            var way = Plan.Ways[k];
            Climb(Trails[k]);
            var distance = new float[Size * Size];
            Array.Fill(distance, 1000);
            var heights = HeightsBeside(Trails[k], 24);
            foreach (var (i, nearest) in Trace(Trails[k], 24, distance))
            {
                var point = nearest with { Z = heights[i] };
                m_trail[i] = MathF.Min(m_trail[i], distance[i]);
                float crossing = Steps.Smooth(5, -1, m_shore[i]);
                if (way.Bridge && crossing > 0) continue;
                float reach = MathF.Min(way.HalfWidth + 5 + MathF.Abs(point.Z - Height[i]) * 2, 23);
                float share = 1 - Steps.Smooth(way.HalfWidth + 0.6f, reach, distance[i]);
                float worn = point.Z - 0.12f * Steps.Smooth(way.HalfWidth, 0, distance[i]);
                float ford = Water[i] > Dry ? float.Lerp(worn, Water[i] - 0.32f, crossing) : worn;
                // The nearest trail has by far the largest weight.
                float say = share * share / (0.3f + distance[i] * distance[i]);
                level[i] += ford * say;
                weight[i] += say;
                most[i] = MathF.Max(most[i], share);
            }
        }
        for (int i = 0; i < Height.Length; i++)
            if (weight[i] > 0) Height[i] = float.Lerp(Height[i], level[i] / weight[i], most[i]);
    }

    /// <summary>
    /// Returns the height of the ground beside a trail. In a hairpin bend, it is a slope between the two parts of the trail; otherwise
    /// there would be a bank that horses can't pass.
    /// </summary>
    static Dictionary<int, float> HeightsBeside(Curve trail, int reach)
    {
        var sums = new Dictionary<int, (float Height, float Weight)>();
        for (int k = 0; k + 1 < trail.Points.Length; k++)
        {
            Vector4 a = trail.Points[k], b = trail.Points[k + 1];
            ForCells(a.X, a.Y, reach, (i, x, z) =>
            {
                var (distance, point) = Curve.ToSegment(new(x, z), a, b);
                if (distance > reach) return;
                float weight = 1 / ((0.4f + distance * distance) * (0.4f + distance * distance));
                var (height, all) = sums.GetValueOrDefault(i);
                sums[i] = (height + point.Z * weight, all + weight);
            });
        }
        return sums.ToDictionary(static sum => sum.Key, static sum => sum.Value.Height / sum.Value.Weight);
    }

    /// <summary>Calculates the heights of a trail: long, even slopes between its ends and the crossings with other trails.</summary>
    void Climb(Curve trail)
    {
        var line = trail.Points;
        var held = new bool[line.Length];
        for (int i = 0; i < line.Length; i++)
        {
            line[i].Z = HeightAt(line[i].X, line[i].Y);
            held[i] = i == 0 || i == line.Length - 1 || IsMeeting(Curve.Flat(line[i]));
        }
        for (int pass = 0; pass < 300; pass++)
            for (int i = 1; i < line.Length; i++)
            {
                float rise = line[i].Z - line[i - 1].Z;
                float allowed = Grade * Vector2.Distance(Curve.Flat(line[i]), Curve.Flat(line[i - 1]));
                float excess = rise - Math.Clamp(rise, -allowed, allowed);
                // Raises one point and lowers the other by the same amount.
                if (!held[i]) line[i].Z -= held[i - 1] ? excess : excess / 2;
                if (!held[i - 1]) line[i - 1].Z += held[i] ? excess : excess / 2;
            }
    }

    /// <summary>Returns the nearest place on any trail, and the direction of the trail there.</summary>
    public (Vector2 Place, float Heading) OnTrail(float x, float z)
    {
        var best = (Distance: float.MaxValue, Place: default(Vector2), Heading: 0f);
        foreach (var trail in Trails)
            for (int i = 0; i + 1 < trail.Points.Length; i++)
            {
                var (distance, point) = Curve.ToSegment(new(x, z), trail.Points[i], trail.Points[i + 1]);
                if (distance >= best.Distance) continue;
                var way = trail.Direction(i);
                best = (distance, Curve.Flat(point), Angles.Heading(new(way.X, 0, way.Y)));
            }
        return (best.Place, best.Heading);
    }

    static bool IsMeeting(Vector2 place) =>
        Plan.Ways.Count(way => way.Stops.Any(stop => Vector2.DistanceSquared(stop, place) < 0.01f)) > 1;
}
