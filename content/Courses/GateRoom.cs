namespace Content.Courses;

/// <summary>Finds things that stand in the gates of a course, or in the way shortly before or behind them.</summary>
static class GateRoom
{
    /// <summary>The length of the free way before and behind a gate, in metres.</summary>
    const float Before = 8, Behind = 5;
    /// <summary>Half the width of that way, in metres.</summary>
    const float Lane = 1.8f;
    /// <summary>Half the depth of the gate, in metres. Nothing stands between its posts.</summary>
    const float Inside = 3;

    /// <summary>
    /// Returns the position of something solid in the way, or null. Fences may reach into the way outside the gate, as their openings are
    /// narrower.
    /// </summary>
    public static Vector2? Blocked(CoursePose gate, Obstacles solids)
    {
        const float step = 0.5f, near = 0.3f;
        var trees = solids.ForJumpers;
        for (float along = -Before; along <= Behind; along += step)
        {
            bool isInside = MathF.Abs(along) < Inside;
            float reach = (isInside ? TrialCourseBuilder.HalfGate : Lane) - near;
            for (float across = -reach; across <= reach; across += step)
            {
                var place = gate.Place + Vector3.Transform(new(across, 0, along), gate.Turn);
                if ((isInside ? solids : trees).Distance(new(place.X, place.Z), near) < near) return new(place.X, place.Z);
            }
        }
        return null;
    }

    public static void Check(IEnumerable<CoursePose> gates, Obstacles solids, Action<string> fault)
    {
        foreach (var (i, gate) in gates.Index())
            if (Blocked(gate, solids) is { } place)
                fault($"something stands in the way to gate {i + 1} at ({place.X:0}, {place.Y:0})");
    }
}
