namespace Content.Courses;

/// <summary>
/// The way a rider takes around barrels: straight from one to the next, and in a circle around each. Seen from above, x to the east and y
/// to the north.
/// </summary>
static class CourseWay
{
    const float Full = MathF.Tau, Least = 0.01f;

    /// <summary>A circle to ride, to the right or to the left; of radius 0 it is only a place.</summary>
    public readonly record struct Turn(Vector2 Middle, float Radius, bool ToRight)
    {
        /// <summary>How far its middle lies to the right of the way.</summary>
        public float Side => ToRight ? Radius : -Radius;
    }

    /// <summary>A circle as it is ridden: where it begins, and how many radians it goes on for.</summary>
    public readonly record struct Arc(Turn Turn, Vector2 Begin, float Sweep)
    {
        public float Length => Turn.Radius * Sweep;

        /// <summary>After a share of it.</summary>
        public Vector2 At(float share) =>
            Turn.Middle + Vector2.Transform(Begin - Turn.Middle, Matrix3x2.CreateRotation((Turn.ToRight ? -1 : 1) * Sweep * share));

        public Vector2 WayAt(float share)
        {
            var outward = Vector2.Normalize(At(share) - Turn.Middle);
            return Turn.ToRight ? RightOf(outward) : -RightOf(outward);
        }
    }

    public static Vector2 RightOf(Vector2 way) => new(way.Y, -way.X);

    /// <summary>All circles, each from where the way meets it to where it leaves.</summary>
    public static Arc[] Through(Vector2 from, IReadOnlyList<Turn> turns, Vector2 to)
    {
        Turn[] stops = [new(from, 0, true), .. turns, new(to, 0, true)];
        var ways = new Vector2[stops.Length - 1];
        for (int i = 0; i < ways.Length; i++) ways[i] = Between(stops[i], stops[i + 1]);
        var arcs = new Arc[turns.Count];
        for (int i = 0; i < arcs.Length; i++)
        {
            float left = MathF.Atan2(ways[i].X * ways[i + 1].Y - ways[i].Y * ways[i + 1].X, Vector2.Dot(ways[i], ways[i + 1]));
            float sweep = turns[i].ToRight ? -left : left;
            arcs[i] = new(turns[i], turns[i].Middle - RightOf(ways[i]) * turns[i].Side, sweep < Least ? sweep + Full : sweep);
        }
        return arcs;
    }

    /// <summary>Along the line that touches both circles on the side where each is ridden.</summary>
    static Vector2 Between(Turn a, Turn b)
    {
        var way = b.Middle - a.Middle;
        float across = b.Side - a.Side, along = MathF.Sqrt(MathF.Max(way.LengthSquared() - across * across, 0));
        return Vector2.Normalize(along * way - across * RightOf(way));
    }
}
