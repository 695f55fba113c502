using Content.Courses;

namespace Content.Valley;

/// <summary>Adds the areas of courses, and the destinations of roaming horses.</summary>
sealed partial class MapMaker
{
    /// <summary>The points of each course; the way between them is calculated.</summary>
    static readonly (string Id, CourseKind Kind, string[] Stops)[] s_lines =
    [
        ("follow_the_flags", CourseKind.FlagChase, ["ranch_yard", "gate_end", "far_bank", "picnic_willow"]),
        ("count_the_flags", CourseKind.FlagChase, ["picnic_willow", "far_bank", "gate_end", "ranch_yard"]),
        ("colours_on", CourseKind.FlagChase, ["far_bank", "clover_leaf", "ranch_yard"]),
        ("milk_run", CourseKind.FlagChase, ["ranch_yard", "meadow_corner", "hay_lane", "bell_square"]),
        ("hush_hour", CourseKind.FlagChase, ["wood_edge", "wood_bend", "deep_pines", "echo_hollow", "wood_bend", "quiet_ring"]),
        ("round_the_dale", CourseKind.FlagChase,
            ["ranch_yard", "far_bank", "wood_bend", "deep_pines", "grumble_foot", "upper_ford", "ranch_yard"]),
        ("rope_relay", CourseKind.FlagChase, ["past_the_sign", "grumble_foot", "up_the_stairs"]),
        ("first_trial", CourseKind.TimeTrial, ["ranch_yard", "orchard_gate", "up_the_trail"]),
        ("breakfast_round", CourseKind.TimeTrial, ["ranch_yard", "orchard_gate", "orchard_gap", "apple_trees"]),
        ("lark_dash", CourseKind.TimeTrial, ["gate_end", "picnic_willow"]),
        ("two_fords", CourseKind.TimeTrial, ["before_ford", "near_ford", "before_ranch", "ranch_meadow", "river_meadow", "far_ford"]),
        ("long_bends", CourseKind.TimeTrial, ["hay_lane", "bell_square"]),
        ("birch_slalom", CourseKind.TimeTrial,
            ["wood_edge", "slalom_edge", "slalom_left", "slalom_right", "slalom_left_again", "slalom_stone", "slalom_end"]),
        ("dark_mile", CourseKind.TimeTrial, ["moss_stone", "fox_log", "echo_hollow"]),
        ("toll_and_back", CourseKind.TimeTrial, ["bell_square", "toll_bridge", "beyond_bridge"]),
        ("herons_edge", CourseKind.TimeTrial, ["wishing_boat", "reed_bay"]),
        ("lamplighter", CourseKind.TimeTrial, ["low_gate", "lantern_climb", "lantern_bend", "lantern_top"]),
        ("grumble_stairs", CourseKind.TimeTrial, ["last_stone", "grumble_foot", "upper_ford"]),
    ];

    /// <summary>The path past the Last Stone, with wide bends, to the rocks in the gap, where there is room to stop.</summary>
    static readonly Vector2[] s_upTheStairs =
    [
        new(26.5f, 307), new(24, 313.5f), new(19.5f, 317.5f), new(24, 321.5f), new(42, 323), new(55, 324), new(62.5f, 323.5f),
        new(67.5f, 328), new(63, 333), new(54, 336.5f), new(44, 341), new(32, 346), new(23, 347), new(19, 350.5f), new(23, 354),
        new(34, 352.5f), new(43, 351.3f),
    ];

    CourseGround[] Courses()
    {
        var trails = new TrailFinder(m_land, m_ridable);
        return
        [
            .. CoursePlan.All.Select(Barrels),
            .. s_lines.AsParallel().AsOrdered().Select(line =>
            {
                var stops = line.Stops.SelectMany(static name => name == "up_the_stairs" ? s_upTheStairs : [Stop(name)]).ToArray();
                int until = Array.Find(TrialPlan.All, plan => plan.Id == line.Id)?.Until ?? 0;
                return new CourseGround(line.Id, line.Kind, Places.LocationAt(stops[0].X, stops[0].Y).Id, Stand(stops[0].X, stops[0].Y), 0,
                    until == 0 ? trails.Through(stops) : Beginning(trails.Through(stops), until));
            }),
        ];
    }

    /// <summary>Returns a path up to the given length in metres.</summary>
    static Vector3[] Beginning(Vector3[] line, float length)
    {
        for (int i = 1; i < line.Length; i++)
        {
            float step = Vector2.Distance(new(line[i - 1].X, line[i - 1].Z), new(line[i].X, line[i].Z));
            if (step >= length) return [.. line[..i], Vector3.Lerp(line[i - 1], line[i], length / step)];
            length -= step;
        }
        return line;
    }

    static Vector2 Stop(string name) => name switch
    {
        "clover_leaf" => Plan.CloverLeaf.Centre,
        // The first trial stays on the trail, away from fences.
        "up_the_trail" => new(211, 102),
        // Through the gap in the fence, and along the trees.
        "orchard_gap" => new(250, 58.8f),
        "apple_trees" => new(278, 54),
        // Far enough from the river for a straight start.
        "before_ford" => new(-30, -23),
        // On the ranch's side of the river, as the Grumbles begin on the other side.
        "near_ford" => new(38, -47),
        // Between the ranch and the river, as the ranch's arch is too narrow for beginners.
        "before_ranch" => new(110, -41),
        "ranch_meadow" => new(122, 50),
        "river_meadow" => new(158, 112),
        "far_ford" => new(173, 156),
        // Wide enough bends for riders who only canter.
        "slalom_edge" => new(-236, 80),
        "slalom_left" => new(-245, 92),
        "slalom_right" => new(-230, 107),
        "slalom_left_again" => new(-248, 119),
        "slalom_stone" => new(-243, 136),
        "slalom_end" => new(-230, 146),
        // Avoids the steepest part of the slope.
        "lantern_climb" => new(300, -258),
        "lantern_bend" => new(346, -269),
        // Around a ledge that horses can't climb.
        "wood_bend" => new(-239, 117),
        // Avoids the trail, which leads through hills that are unlocked later.
        "meadow_corner" => new(96, -172),
        // The sign at the Upper Ford.
        "past_the_sign" => new(130, 219),
        // So that the path doesn't turn on the bridge.
        "beyond_bridge" => new(-176, -112),
        _ => new(Places.Named(name).X, Places.Named(name).Z),
    };

    /// <summary>Returns the area of a barrel course: a circle around the whole path.</summary>
    CourseGround Barrels(CoursePlan plan)
    {
        var line = new CourseBuilder(plan, m_land).Line();
        var middle = (line.Aggregate(Vector2.Min) + line.Aggregate(Vector2.Max)) / 2;
        return new(plan.Id, CourseKind.Barrels, Places.LocationAt(middle.X, middle.Y).Id, Stand(middle.X, middle.Y),
            line.Max(point => Vector2.Distance(point, middle)), [.. line.Select(point => Stand(point.X, point.Y))]);
    }

    /// <summary>Returns destinations spread over all ground that horses can reach.</summary>
    Vector3[] RoamPoints()
    {
        const float Apart = 46;
        var places = new List<Vector3>();
        for (float z = -520; z < 520; z += Apart)
            for (float x = -520; x < 520; x += Apart)
                for (int i = 0; i < 12; i++)
                {
                    float px = x + LandNoise.Hash((int)x, (int)z, 200 + i) * Apart * 0.8f, pz = z
                        + LandNoise.Hash((int)x, (int)z, 220 + i) * Apart * 0.8f;
                    if (!IsCalm(px, pz, 3)) continue;
                    places.Add(Stand(px, pz));
                    break;
                }
        return [.. places];
    }
}
