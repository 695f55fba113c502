using static Content.Saddler;

namespace Content;

/// <summary>
/// Builds two kinds of collars that keep a saddle from slipping back. They lie on the breast and over the withers, in front of the saddle.
/// </summary>
sealed class Collar(Barrel barrel, int level)
{
    /// <summary>Between the shoulder blades, at the height of the collar.</summary>
    static readonly Vector3 s_core = new(0, 1.21f, 0.42f);
    /// <summary>Inside the withers, between the mane and the saddle pad.</summary>
    static readonly Vector3 s_withers = new(0, 1.34f, 0.345f);

    /// <summary>The middles of all straps that were built.</summary>
    readonly List<Vector3> m_middle = [];

    /// <summary>
    /// Returns the middle of the strap at this point. The whole width of a strap moves like its middle: when the horse lowers its neck, the
    /// skin stretches, but leather doesn't.
    /// </summary>
    public Vector3 Middle(Vector3 p)
    {
        var middle = m_middle.MinBy(one => Vector3.DistanceSquared(one, p with { X = MathF.Abs(p.X) }));
        return p.X < 0 ? middle with { X = -middle.X } : middle;
    }

    int Count(int finest) => Math.Max(4, finest * (3 - level) / 3);

    /// <summary>A collar around the breast that ends below the saddle's flaps, held by a strap over the withers.</summary>
    public Shape Plain()
    {
        var breast = Laid(Count(18), 92, 1.275f, 1.19f);
        StrapPoint[] way = [OnPad(0.245f, 0.240f, 0.016f), OnPad(0.300f, 0.258f, 0.016f), OnPad(0.345f, 0.278f, 0.015f), .. breast];
        var neck = Over(Count(15), breast[breast.Length / 3].Place);
        return Pair([Belt(way, 0.040f, 0.007f, shade: 0.95f), Belt(neck, 0.022f, 0.005f, shade: 0.75f), .. Buckled(way, 5, 0.034f)]);
    }

    /// <summary>
    /// A collar that runs from the withers to a ring on the breast, and from there between the forelegs to the girth. Two short straps
    /// connect it to the saddle.
    /// </summary>
    public Shape Hunting()
    {
        var breast = Laid(Count(9), 75, 1.22f, 1.10f);
        // The straps to the saddle hold the yoke back, so that it comes down from the withers behind the mane.
        var held = On(Out(s_withers with { Z = 0.36f }, Vector3.Normalize(new(1, 0.9f, 0))));
        int count = Count(9);
        var down = Tight([.. Enumerable.Range(0, count).Select(i => Vector3.Lerp(held.Place, breast[0].Place, i / (count - 1f))),
            .. breast[1..].Select(static point => point.Place)]);
        StrapPoint[] yoke = [.. Over(Count(9), held.Place).Reverse(), .. down[1..]];
        StrapPoint[] toSaddle = [OnPad(0.243f, 0.096f, 0.036f), OnPad(0.272f, 0.100f, 0.030f), OnPad(0.300f, 0.105f, 0.014f), held];
        var ring = yoke[^1] with { Place = yoke[^1].Place + new Vector3(0, 0, 0.008f) };
        return Shape.Together(
            Pair([Belt(yoke, 0.026f, 0.006f, shade: 0.85f), Belt(toSaddle, 0.018f, 0.005f, shade: 0.75f),
                .. Buckled(yoke, yoke.Length / 2, 0.022f)]),
            Belt(ToGirth(Count(18)), 0.026f, 0.006f, shade: 0.75f),
            Ring(ring, Vector3.UnitY, Circle(0.026f, Count(12)), 0.0035f, 3));
    }

    /// <summary>Builds a strap that bends with the skin, but doesn't stretch with it.</summary>
    Shape Belt(StrapPoint[] way, float wide, float thick, float shade)
    {
        m_middle.AddRange(way.Select(point => point.Place));
        return Strap(way, wide, thick, shade: shade);
    }

    Shape[] Buckled(StrapPoint[] way, int at, float wide) => level > 0 ? []
        : [Buckle(way[at] with { Place = way[at].Place + way[at].Up * 0.008f }, way[at + 1].Place - way[at - 1].Place, wide)];

    /// <summary>Lays a strap from the side of the shoulder (in degrees from straight ahead) to the middle of the breast.</summary>
    StrapPoint[] Laid(int count, float from, float high, float low) => [.. Enumerable.Range(0, count).Select(i =>
    {
        float t = i / (count - 1f), turn = float.Lerp(from, 0, t) * MathF.PI / 180;
        var way = new Vector3(i == count - 1 ? 0 : MathF.Sin(turn), 0, MathF.Cos(turn));
        return On(Out(s_core with { Y = float.Lerp(high, low, t * (2 - t)) }, way));
    })];

    /// <summary>Lays a strap from a point on the shoulder up to the withers.</summary>
    StrapPoint[] Over(int count, Vector3 from)
    {
        float start = MathF.Atan2(from.X, from.Y - s_withers.Y);
        return Tight([.. Enumerable.Range(0, count).Select(i =>
        {
            float t = i / (count - 1f), turn = float.Lerp(start, 0, t);
            return i == 0 ? from : Out(s_withers with { Z = float.Lerp(from.Z, s_withers.Z, t) },
                new(i == count - 1 ? 0 : MathF.Sin(turn), MathF.Cos(turn), 0));
        })]);
    }

    /// <summary>Lays a strap from the ring on the breast between the forelegs to below the girth.</summary>
    StrapPoint[] ToGirth(int count) => Tight([.. Enumerable.Range(0, count).Select(i =>
    {
        float t = i / (count - 1f), turn = MathF.Min(1, t * 2) * MathF.PI / 2;
        return Out(new(0, 1.10f, float.Lerp(0.46f, 0.215f, MathF.Max(0, t * 2 - 1))), new(0, -MathF.Sin(turn), MathF.Cos(turn)));
    })]);

    /// <summary>Pulls a strap tight between its ends, so that it runs straight over the skin and bridges hollows.</summary>
    StrapPoint[] Tight(Vector3[] way)
    {
        for (int round = 0; round < 60; round++)
            for (int i = 1; i < way.Length - 1; i++)
            {
                var place = (way[i - 1] + way[i + 1]) / 2;
                way[i] = HorseBody.Earless(place) < 0 ? Field.Onto(HorseBody.Earless, place, 0.02f) : place;
            }
        return [.. way.Select(On)];
    }

    StrapPoint On(Vector3 skin)
    {
        var up = Field.Normal(HorseBody.Earless, skin, 0.02f);
        if (skin.X == 0) up = Vector3.Normalize(up with { X = 0 });
        return new(skin + up * (0.003f + 0.004f * level), up);
    }

    /// <summary>A point over the saddle pad, or below the flap, which is farther from the skin.</summary>
    StrapPoint OnPad(float ahead, float down, float lift) => barrel.At(new(ahead, down), lift + 0.007f * level);
}
