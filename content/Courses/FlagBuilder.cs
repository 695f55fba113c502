using Content.Valley;

namespace Content.Courses;

/// <summary>Calculates a flag chase along its path: positions of the flags and the starts, and alternative ways.</summary>
/// <param name="obstacles">Including bushes.</param>
/// <param name="solids">Only things that would stop a horse.</param>
/// <param name="views">Everything that can hide a rider.</param>
sealed class FlagBuilder(FlagPlan plan, Land land, Obstacles obstacles, Obstacles solids, Obstacles views)
{
    /// <summary>Metres by which a flag can be moved to find a better position.</summary>
    const int Play = 7;
    const int Riders = 5;
    /// <summary>Metres between two riders at the start.</summary>
    const float Apart = 2.7f;
    /// <summary>
    /// How many metres each rider on the right of the path stands ahead of the neighbour on the left. The camera is behind the player on
    /// the right, so riders on this side would otherwise look larger than the player.
    /// </summary>
    const float Ahead = 1.8f;
    /// <summary>Metres along the path on which a place for the start is searched.</summary>
    const int LatestStart = 40;
    /// <summary>Metres between the two rows of riders at the start.</summary>
    const int SecondRow = 4;
    /// <summary>Metres between two waypoints for the opponents.</summary>
    const int Every = 4;
    /// <summary>
    /// How many metres the opponents ride to the left of the line that players follow, so that none hides the player's horse from the
    /// camera.
    /// </summary>
    const float Aside = 2.2f;
    /// <summary>How quickly that distance changes, in metres per metre.</summary>
    const float Drift = 0.2f;
    /// <summary>How many metres must be free around the opponents' way.</summary>
    const float Room = 1.2f;

    readonly TollBridge m_bridge = new(land);

    public FlagCourseLayout Build(CourseGround ground, FlagWays ways)
    {
        var line = TrialWay.Of(ground, obstacles, solids);
        int[] posts = Posts(line);
        var stretches = posts.Select((post, i) => Stretch(ways, line[(i == 0 ? 0 : posts[i - 1])..(post + 1)])).ToArray();
        return Whole(line[..(posts[^1] + 1)], posts, stretches);
    }

    /// <summary>Returns the reversed course, with the flags of the original one from the last to the start.</summary>
    public FlagCourseLayout Reverse(FlagCourseLayout other)
    {
        Vector2[] line = [.. other.Line.Select(static point => new Vector2(point.Position.X, point.Position.Z)).Reverse()];
        int[] posts = [.. other.Posts.SkipLast(1).Reverse().Select(post => Nearest(line, post.Pose.Place)), line.Length - 1];
        return Whole(line, posts, [.. other.Stretches.Reverse().Select(static stretch => stretch with { IsInverted = true })]);
    }

    static int Nearest(Vector2[] line, Vector3 place) => Enumerable.Range(0, line.Length)
        .MinBy(i => Vector2.DistanceSquared(line[i], new(place.X, place.Z)));

    FlagCourseLayout Whole(Vector2[] line, int[] posts, FlagStretch[] stretches)
    {
        var points = CourseBuilder.Points(line, m_bridge.Stand);
        return new(Starts(line), [.. posts.Select(post => Post(PoseAt(line, post), points[post].Dist))], stretches, points,
            plan.WanderTime, plan.Stage is { } stage ? CourseBuilder.StageForThree(land, stage)
                : new StageFinder(land, views).Near(line[^1], forThree: true));
    }

    /// <summary>Returns where the flags stand: each where there is enough room, with space to stop behind the last one.</summary>
    int[] Posts(Vector2[] line) => [.. plan.Posts.Select(share =>
    {
        int middle = (int)((line.Length - 1) * share), last = Math.Min(middle + Play, line.Length - 1);
        return Enumerable.Range(middle - Play, last - middle + Play + 1).MinBy(at => Penalty(line, at) + Math.Abs(at - middle) * 0.04f);
    })];

    float Penalty(Vector2[] line, int at)
    {
        var pose = PoseAt(line, at);
        var right = Vector3.Transform(Vector3.UnitX, pose.Turn) * FlagCourseBuilder.HalfLine;
        float unease = (land.DepthAt(pose.Place.X, pose.Place.Z) > 0.05f ? 6 : 0) + (GateRoom.Blocked(pose, solids) == null ? 0 : 9);
        for (int part = -2; part <= 2; part++)
        {
            var (x, z) = (pose.Place.X + right.X * part / 2, pose.Place.Z + right.Z * part / 2);
            unease += 2 * (0.8f - obstacles.Distance(new(x, z), 0.8f)) + MathF.Abs(land.HeightAt(x, z) - pose.Place.Y) * 0.6f;
        }
        return unease;
    }

    /// <summary>
    /// Returns the starting positions: a row across the first part of the path where there is room for it, and a second row ahead of it.
    /// The opponents take any of them and the player the first one that is left. So the player mostly stands on the path, and no opponent
    /// between the player and the camera.
    /// </summary>
    CoursePose[] Starts(Vector2[] line)
    {
        int first = Enumerable.Range(0, LatestStart).MaxBy(at => Abreast(line, at, 0).Length);
        return [.. Abreast(line, first, 0), .. Abreast(line, first + SecondRow, Apart / 2)];
    }

    /// <summary>
    /// Returns the possible starting positions at this point of the path: the middle first, then alternately one on the left and one on the
    /// right. None is inside an obstacle or hidden from the camera, and from none a rider would first have to go round something.
    /// </summary>
    /// <param name="shift">In metres to the right.</param>
    CoursePose[] Abreast(Vector2[] line, int at, float shift)
    {
        const float room = 0.9f, sight = 1.6f;
        const int widest = 7;
        var way = Vector2.Normalize(line[at + 6] - line[at]);
        var right = CourseWay.RightOf(way);
        return [.. (
            from i in Enumerable.Range(0, widest)
            let aside = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1)
            let place = line[at] + right * (aside * Apart + shift) + way * (Math.Max(0, aside) * Ahead)
            where obstacles.Distance(place, room) >= room && land.DepthAt(place.X, place.Y) <= 0.1f && !IsHidden(place) && !IsBarred(place)
            select new CoursePose(land.At(place.X, place.Y), Angles.Heading(new(way.X, 0, way.Y)))).Take(Riders)];

        bool IsBarred(Vector2 place) => Enumerable.Range(1, 8).Any(far => solids.Distance(place + way * far, room) < room);

        // The camera looks over the rider's right shoulder.
        bool IsHidden(Vector2 place) =>
            Enumerable.Range(-7, 10).Any(far => views.Distance(place + right * 0.8f + way * far, sight) < sight);
    }

    FlagStretch Stretch(FlagWays ways, Vector2[] drawn)
    {
        var all = ways.Along(drawn);
        var beside = Beside(drawn);
        if (ways.IsRidable(Waypoints(beside), out _)) all[0] = beside;
        return new([.. all.Select(Nodes)], false);
    }

    /// <summary>Returns the same way moved to the left where there is room. Its ends don't move.</summary>
    Vector2[] Beside(Vector2[] way)
    {
        Vector2[] left = [.. way.Select((at, i) =>
            -CourseWay.RightOf(Vector2.Normalize(way[Math.Min(i + 2, way.Length - 1)] - way[Math.Max(i - 2, 0)])))];
        float[] room = [.. way.Select((at, i) => MathF.Min(RoomAt(at, left[i]), Drift * Math.Min(i, way.Length - 1 - i)))];
        for (int i = 1; i < room.Length; i++) room[i] = MathF.Min(room[i], room[i - 1] + Drift);
        for (int i = room.Length - 2; i >= 0; i--) room[i] = MathF.Min(room[i], room[i + 1] + Drift);
        return [.. way.Select((at, i) => at + left[i] * room[i])];
    }

    float RoomAt(Vector2 at, Vector2 aside)
    {
        const float step = 0.2f;
        float room = 0;
        while (room < Aside && obstacles.Distance(at + aside * (room + step), Room) >= Room) room += step;
        return TollBridge.IsNear(at.X, at.Y) ? 0 : room;
    }

    Vector3[] Nodes(Vector2[] way) => [.. Waypoints(way).Select(at => m_bridge.Stand(at.X, at.Y))];

    /// <summary>The points of a way that the opponents follow.</summary>
    public static Vector2[] Waypoints(Vector2[] way) =>
        [.. way.Where((_, i) => i % Every == 0 && i < way.Length - Every / 2).Append(way[^1])];

    FlagPost Post(CoursePose pose, float distance)
    {
        return new(pose, distance, Ground(-1), Ground(1));

        float Ground(int side)
        {
            var pole = pose.Place + Vector3.Transform(new(side * FlagCourseBuilder.HalfLine, 0, 0), pose.Turn);
            return m_bridge.Stand(pole.X, pole.Z).Y - pose.Place.Y;
        }
    }

    CoursePose PoseAt(Vector2[] line, int at)
    {
        const int around = 4;
        var way = line[Math.Min(at + around, line.Length - 1)] - line[Math.Max(at - around, 0)];
        return new(m_bridge.Stand(line[at].X, line[at].Y), Angles.Heading(new(way.X, 0, way.Y)));
    }
}
