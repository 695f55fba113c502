using Content.Valley;

namespace Content.Courses;

/// <summary>Calculates a barrel course from its plan: the line, and the positions of all its objects.</summary>
sealed class CourseBuilder(CoursePlan plan, Land land)
{
    /// <summary>The distance between two points of the line, in metres.</summary>
    const float Step = 0.75f;
    /// <summary>The distance between the horse's starting position and the gate, in metres.</summary>
    const float RunUp = 6;
    /// <summary>The shares of a turn at which its entry and exit rings are.</summary>
    const float Entry = 0.12f, Exit = 0.88f;
    /// <summary>The pickups are a little inside the line, so that a tight turn is rewarded.</summary>
    const float Inside = 0.5f;

    static readonly float[] s_bites = [0.32f, 0.5f, 0.68f];

    readonly CourseWay.Arc[] m_arcs = CourseWay.Through(plan.From,
        [.. plan.Barrels.Select(barrel => new CourseWay.Turn(new(barrel.X, barrel.Z), MathF.Abs(barrel.Radius), barrel.Radius > 0))],
            plan.To);

    /// <summary>Returns the line, seen from above, with a point every few decimetres.</summary>
    public List<Vector2> Line()
    {
        var first = m_arcs[0].Begin - plan.From;
        var line = new List<Vector2>();
        Straight(plan.From - Vector2.Normalize(first) * RunUp, m_arcs[0].Begin);
        for (int i = 0; i < m_arcs.Length; i++)
        {
            int parts = (int)(m_arcs[i].Length / Step) + 1;
            for (int part = 0; part < parts; part++) line.Add(m_arcs[i].At(part / (float)parts));
            Straight(m_arcs[i].At(1), i + 1 < m_arcs.Length ? m_arcs[i + 1].Begin : plan.To);
        }
        line.Add(plan.To);
        return line;

        void Straight(Vector2 from, Vector2 to)
        {
            int parts = (int)(Vector2.Distance(from, to) / Step) + 1;
            for (int part = 0; part < parts; part++) line.Add(Vector2.Lerp(from, to, part / (float)parts));
        }
    }

    public BarrelCourseLayout Build()
    {
        var line = Line();
        Vector2 start = Vector2.Normalize(m_arcs[0].Begin - plan.From), home = Vector2.Normalize(plan.To - m_arcs[^1].At(1));
        return new(Pose(line[0], start), Pose(plan.From, start), Pose(plan.To, home), [.. m_arcs.Select(Barrel)], Points(line, land.At),
            StageAt(land, plan.Stage),
            [.. plan.Around.Select(thing => new CourseThing(thing.Kind.Name, land.At(thing.X, thing.Z), thing.Heading))]);
    }

    BarrelData Barrel(CourseWay.Arc arc, int number) => new(
        On(plan.Barrels[number].Place), !arc.Turn.ToRight, Ring(arc, Entry), Ring(arc, Exit),
        [.. s_bites.Select(share => On(Vector2.Lerp(arc.At(share), arc.Turn.Middle, Inside / arc.Turn.Radius)))]);

    CoursePose Ring(CourseWay.Arc arc, float share) => Pose(arc.At(share), arc.WayAt(share));

    /// <param name="stand">Returns where a horse stands at X and Z.</param>
    public static ProgressPoint[] Points(IReadOnlyList<Vector2> line, Func<float, float, Vector3> stand)
    {
        var points = new ProgressPoint[line.Count];
        float length = 0;
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 here = On(i), next = On(Math.Min(i + 1, line.Count - 1));
            points[i] = new(here, length, i + 1 < line.Count ? Vector3.Normalize(next - here) : points[i - 1].NextDir);
            length += Vector3.Distance(here, next);
        }
        return points;

        Vector3 On(int i) => stand(line[i].X, line[i].Y);
    }

    /// <summary>
    /// Returns the positions for showing the result. The horse stands on the right, half turned to the camera, which leaves space for the
    /// text beside it.
    /// </summary>
    /// <param name="stage">A position, and the direction in which the camera looks.</param>
    public static CourseStage StageAt(Land land, Vector3 stage)
    {
        const float away = 7.2f, high = 1.7f, chest = 1.35f, aside = 1.9f, turned = 215, lens = 34;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(stage.Z));
        Vector2 player = new(stage.X, stage.Y), view = new(sin, cos);
        var middle = player - CourseWay.RightOf(view) * aside;
        return new(new(On(player), stage.Z + turned), On(middle - view * away) + new Vector3(0, high, 0),
            On(middle) + new Vector3(0, chest, 0), lens);

        Vector3 On(Vector2 place) => land.At(place.X, place.Y);
    }

    /// <summary>
    /// Returns the positions for three riders. The player is slightly in front of the other two. All look past the camera, as the heads of
    /// their horses would otherwise hide their faces.
    /// </summary>
    public static CourseStage StageForThree(Land land, Vector3 stage)
    {
        const float away = 9, high = 1.35f, chest = 1.8f, aside = 2.1f, apart = 2.1f, behind = 1.1f, lens = 36;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(stage.Z));
        Vector2 player = new(stage.X, stage.Y), view = new(sin, cos), right = CourseWay.RightOf(view);
        var middle = player - right * aside;
        return new(Facing(player, 213), On(middle - view * away) + new Vector3(0, high, 0), On(middle) + new Vector3(0, chest, 0), lens)
        {
            Left = Facing(player - right * apart + view * behind, 157), Right = Facing(player + right * apart + view * behind, 226),
        };

        CoursePose Facing(Vector2 place, float turned) => new(On(place), stage.Z + turned);
        Vector3 On(Vector2 place) => land.At(place.X, place.Y);
    }

    CoursePose Pose(Vector2 place, Vector2 way) => new(On(place), Angles.Heading(new(way.X, 0, way.Y)));
    Vector3 On(Vector2 place) => land.At(place.X, place.Y);
}
