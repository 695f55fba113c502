namespace Content.Courses;

/// <summary>
/// Calculates the way around the barrels: straight from one to the next, and in a circle around each. Seen from above, with X to the east
/// and Y to the north.
/// </summary>
static class CourseWay
{
    const float Full = MathF.Tau, Least = 0.01f;

    /// <summary>A circle to be ridden clockwise or counter-clockwise; with a radius of 0 it is a single point.</summary>
    public readonly record struct Turn(Vector2 Middle, float Radius, bool ToRight)
    {
        /// <summary>The distance of its centre to the right of the rider; negative to the left.</summary>
        public float Side => ToRight ? Radius : -Radius;
    }

    /// <summary>The part of a circle that is ridden: its starting point and its angle in radians.</summary>
    public readonly record struct Arc(Turn Turn, Vector2 Begin, float Sweep)
    {
        public float Length => Turn.Radius * Sweep;

        /// <summary>Returns the position after this share of the arc.</summary>
        public Vector2 At(float share) =>
            Turn.Middle + Vector2.Transform(Begin - Turn.Middle, Matrix3x2.CreateRotation((Turn.ToRight ? -1 : 1) * Sweep * share));

        public Vector2 WayAt(float share)
        {
            var outward = Vector2.Normalize(At(share) - Turn.Middle);
            return Turn.ToRight ? RightOf(outward) : -RightOf(outward);
        }
    }

    public static Vector2 RightOf(Vector2 way) => new(way.Y, -way.X);

    /// <summary>Returns the arc of each circle, from where the rider reaches it to where the rider leaves it.</summary>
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

    /// <summary>Returns the direction of the line that touches both circles on the sides on which they are ridden.</summary>
    static Vector2 Between(Turn a, Turn b)
    {
        var way = b.Middle - a.Middle;
        float across = b.Side - a.Side, along = MathF.Sqrt(MathF.Max(way.LengthSquared() - across * across, 0));
        return Vector2.Normalize(along * way - across * RightOf(way));
    }
}
