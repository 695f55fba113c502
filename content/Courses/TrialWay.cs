using Content.Valley;

namespace Content.Courses;

/// <summary>Converts the path from the map into one for racing: without obstacles, and with two lanes if it returns the same way.</summary>
static class TrialWay
{
    /// <summary>The distance between two points of a way, in metres.</summary>
    const float Step = 1;
    /// <summary>How many metres beside the path should be free.</summary>
    const float Aside = 2.2f;
    /// <summary>How many metres beside the path must be free.</summary>
    const float Free = 1.4f;
    /// <summary>Free radius in metres around the beginning and the end.</summary>
    const float Room = 4;
    const int RunOut = 8;
    /// <summary>The distance of a lane from the middle, in metres.</summary>
    const float Lane = 2.5f;
    /// <summary>Half the width of the turn at the end, in metres.</summary>
    const float Turn = 5;
    /// <summary>How many metres before the turn the lanes separate.</summary>
    const float Parting = 18;
    const int Rounds = 60;

    /// <param name="skips">Metres that are left out at the beginning.</param>
    public static Vector2[] Of(CourseGround ground, Obstacles obstacles, Obstacles solids, bool comesBack = false, float skips = 0)
    {
        List<Vector2> way = [.. Even([.. ground.Line.Select(static point => new Vector2(point.X, point.Z))])];
        way.RemoveRange(0, (int)(skips / Step));
        Trim(way, solids, comesBack ? Turn + Aside : Room);
        if (comesBack) way = InLanes(way, obstacles, solids);
        return Clear(way, obstacles, solids);
    }

    /// <summary>Returns the same path smoothed and moved away from obstacles. Its ends don't move.</summary>
    public static Vector2[] Clear(IEnumerable<Vector2> way, Obstacles obstacles, Obstacles solids, int rounds = Rounds)
    {
        Vector2[] line = [.. way];
        for (int round = 0; round < rounds; round++) Relax(line, obstacles, Aside, 0.5f);
        // The last rounds consider only things that would stop a horse.
        for (int round = 0; round < Rounds / 4; round++) Relax(line, solids, Free + 0.5f, 0.25f);
        return Even(line);
    }

    static void Relax(Vector2[] line, Obstacles obstacles, float clear, float smooth)
    {
        for (int i = 1; i + 1 < line.Length; i++)
            if (obstacles.Distance(line[i], clear, out var away) is var free && free < clear) line[i] += away * ((clear - free) * 0.6f);
        var before = line[0];
        for (int i = 1; i + 1 < line.Length; i++)
            (before, line[i]) = (line[i], TollBridge.Hold(Vector2.Lerp(line[i], (before + line[i + 1]) / 2, smooth)));
    }

    /// <summary>Returns the line with points at equal distances.</summary>
    public static Vector2[] Even(ReadOnlySpan<Vector2> line)
    {
        var even = new List<Vector2> { line[0] };
        float left = Step;
        for (int i = 1; i < line.Length; i++)
        {
            float length = Vector2.Distance(line[i - 1], line[i]), at = left;
            for (; at <= length; at += Step) even.Add(Vector2.Lerp(line[i - 1], line[i], at / length));
            left = at - length;
        }
        return [.. even];
    }

    /// <summary>
    /// Returns a path with the outward lane, a wide turn, and the lane back; both lanes are on the right of the rider's direction.
    /// </summary>
    static List<Vector2> InLanes(List<Vector2> outward, Obstacles obstacles, Obstacles solids)
    {
        var ahead = Vector2.Normalize(outward[^1] - outward[^6]);
        var (right, middle) = (CourseWay.RightOf(ahead), outward[^1]);
        float[] room = [.. outward.Select(place => MathF.Min(TollBridge.RoomAt(place), RoomAt(place)))];
        List<Vector2> lanes = [.. Smooth(LaneOn(1))];
        const int parts = 14;
        for (int part = 1; part < parts; part++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * part / parts);
            lanes.Add(middle + (right * cos + ahead * sin) * Turn);
        }
        lanes.AddRange(Smooth(LaneOn(-1).Reverse()));
        return lanes;

        // Bends become wider than in other trials. Smoothed as much, the turn between the lanes would become too narrow.
        Vector2[] Smooth(IEnumerable<Vector2> lane) => Clear(lane, obstacles, solids, 2 * Rounds);

        IEnumerable<Vector2> LaneOn(int side)
        {
            for (int i = 0; i < outward.Count; i++)
            {
                var along = outward[Math.Min(i + 2, outward.Count - 1)] - outward[Math.Max(i - 2, 0)];
                float aside = float.Lerp(Turn, Lane, Steps.Smooth(0, Parting, outward.Count - 1 - i));
                // Moves the lanes together before a narrow place, not only in it.
                for (int near = Math.Max(i - 16, 0); near < Math.Min(i + 16, room.Length); near++)
                    aside = MathF.Min(aside, room[near] + 0.3f * Math.Abs(near - i));
                yield return outward[i] + CourseWay.RightOf(Vector2.Normalize(along)) * (aside * side);
            }
        }

        float RoomAt(Vector2 place) => MathF.Max(obstacles.Distance(place, Turn + Free) - Free, 0.5f);
    }

    /// <summary>
    /// Removes points at both ends that are too near to obstacles, as many places on the map have something in their middle.
    /// </summary>
    static void Trim(List<Vector2> way, Obstacles obstacles, float roomAtEnd)
    {
        while (obstacles.Distance(way[0], Room) < Room) way.RemoveAt(0);
        int count = way.Count;
        while (obstacles.Distance(way[^1], roomAtEnd) < roomAtEnd) way.RemoveAt(way.Count - 1);
        // Leaves some space for the horse to stop.
        if (way.Count < count) way.RemoveRange(way.Count - RunOut, RunOut);
    }
}
