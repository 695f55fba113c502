using Content.Valley;

namespace Content.Courses;

/// <summary>
/// Finds several ways between two flags. All begin and end like the defined path, so that there are no sharp turns at the flags.
/// </summary>
/// <param name="ridable">Can also lead over fences.</param>
/// <param name="obstacles">Including bushes.</param>
/// <param name="solids">Only things that would stop a horse.</param>
/// <param name="isOpen">Returns whether the player can be at a position when the course is unlocked.</param>
sealed class FlagWays(Land land, Ridable ridable, Obstacles obstacles, Obstacles solids, Func<Vector2, bool> isOpen)
{
    /// <summary>Metres at both ends that all ways share.</summary>
    const int Shared = 9;
    /// <summary>The smallest difference between two ways, relative to the length of the shorter.</summary>
    const float LeastDifference = 1.1f;
    /// <summary>The largest difference between any ways, relative to the length of the shortest.</summary>
    const float MostDifference = 1.25f;
    const int MostWays = 3;
    const float Free = 1, Steepest = 0.6f, Deepest = 0.7f;

    /// <summary>Cosine of the largest angle at which a horse still jumps over a fence.</summary>
    const float Straight = 0.82f;

    readonly TrailFinder m_trails = new(land, ridable), m_straight = new(land, ridable, offTrail: 0);
    readonly Obstacles m_obstacles = obstacles.ForJumpers, m_solids = solids.ForJumpers;

    /// <summary>Returns the ways; the defined path comes first.</summary>
    public List<Vector2[]> Along(Vector2[] drawn)
    {
        var ways = new List<Vector2[]> { drawn };
        if (drawn.Length < 3 * Shared) return ways;
        // Short cuts are preferred to detours.
        foreach (var candidate in Candidates(drawn).OrderBy(way => Length(way) * LeastDifference < Length(drawn) ? 0
            : MathF.Abs(Length(way) / Length(drawn) - LeastDifference)))
        {
            if (ways.Count == MostWays) break;
            if (ways.TrueForAll(way => Differs(way, candidate)) && Spread([.. ways, candidate]) <= MostDifference) ways.Add(candidate);
        }
        return ways;
    }

    public static float Length(Vector2[] way)
    {
        float length = 0;
        for (int i = 1; i < way.Length; i++) length += Vector2.Distance(way[i - 1], way[i]);
        return length;
    }

    /// <summary>Returns true if a horse can gallop along this way.</summary>
    public bool IsRidable(Vector2[] way, out string fault)
    {
        for (int i = 1; i < way.Length; i++)
        {
            var (at, before) = (way[i], way[i - 1]);
            float rise = MathF.Abs(land.HeightAt(at.X, at.Y) - land.HeightAt(before.X, before.Y)), length = Vector2.Distance(at, before);
            fault = land.DepthAt(at.X, at.Y) > Deepest && !TollBridge.IsNear(at.X, at.Y) ? "it leads through deep water"
                : length > 0.3f && rise / length > Steepest && !TollBridge.IsNear(at.X, at.Y) ? "it is steep"
                : m_solids.Distance(at, Free) < Free ? "something stands in the way"
                : solids.AcrossFence(at) is { } across && MathF.Abs(Vector2.Dot(across, Vector2.Normalize(at - before))) < Straight
                    ? "it meets a fence aslant"
                : !isOpen(at) ? "it is still closed" : "";
            if (fault.Length == 0) continue;
            fault += $" at ({at.X:0}, {at.Y:0})";
            return false;
        }
        fault = "";
        return true;
    }

    /// <summary>Returns possible ways: straight through open country, and through points on both sides of the path.</summary>
    IEnumerable<Vector2[]> Candidates(Vector2[] drawn)
    {
        Vector2 from = drawn[Shared], to = drawn[^(Shared + 1)], along = to - from;
        var right = CourseWay.RightOf(Vector2.Normalize(along));
        var stops = new List<(TrailFinder Finder, Vector2[] Stops)> { (m_straight, [from, to]) };
        foreach (float share in (float[])[0.5f, 0.35f, 0.65f, 0.2f, 0.8f])
            for (float aside = 0.12f; aside <= 0.6f; aside += 0.06f)
                foreach (int side in (int[])[-1, 1])
                {
                    var over = from + along * share + right * (along.Length() * aside * side);
                    if (!ridable.Reaches(over.X, over.Y, 2)) continue;
                    stops.Add((m_straight, [from, over, to]));
                    stops.Add((m_trails, [from, over, to]));
                }
        stops.Add((m_trails, [from, to]));
        return stops.AsParallel().AsOrdered().Select(stop => Whole(drawn, stop.Finder.Through(stop.Stops)))
            .Where(way => IsRidable(way, out _) && IsRidable(FlagBuilder.Waypoints(way), out _));
    }

    Vector2[] Whole(Vector2[] drawn, Vector3[] middle)
    {
        var way = TrialWay.Clear(TrialWay.Even([.. drawn[..Shared], .. middle.Select(static at => new Vector2(at.X, at.Z)),
            .. drawn[^Shared..]]), m_obstacles, m_solids);
        return [.. way[..^1], drawn[^1]];
    }

    /// <summary>True if the ways are far enough apart in some place and differ enough in length.</summary>
    static bool Differs(Vector2[] one, Vector2[] other)
    {
        const float apart = 7;
        float longer = MathF.Max(Length(one), Length(other)), shorter = MathF.Min(Length(one), Length(other));
        return longer / shorter >= LeastDifference && one.Any(at => other.All(place => Vector2.Distance(at, place) > apart));
    }

    static float Spread(List<Vector2[]> ways) => ways.Max(Length) / ways.Min(Length);
}
