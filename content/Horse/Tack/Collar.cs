using static Content.Saddler;

namespace Content;

/// <summary>Builds two kinds of collars that keep a saddle from slipping back. They lie on the breast, below all other tack.</summary>
sealed class Collar(int level)
{
    /// <summary>Between the shoulder blades, at the height of the collar.</summary>
    static readonly Vector3 s_core = new(0, 1.21f, 0.42f);

    int Count(int finest) => Math.Max(4, finest * (3 - level) / 3);

    /// <summary>A collar around the breast, held by a strap over the neck.</summary>
    public Shape Plain()
    {
        var breast = Laid(Count(13), 104, 0, 1.32f, 1.19f);
        var neck = Over(Count(9), breast[breast.Length / 2].Place);
        return Together([Strap(breast, 0.040f, 0.007f, shade: 0.95f), Strap(neck, 0.022f, 0.005f, shade: 0.75f)], breast);
    }

    /// <summary>A collar that runs from both sides of the withers to a ring on the breast, and from there to the girth.</summary>
    public Shape Hunting()
    {
        var shoulder = Laid(Count(13), 112, 0, 1.46f, 1.10f);
        var down = Enumerable.Range(0, Count(9)).Select(i => (10 + 85f * i / (Count(9) - 1)) * MathF.PI / 180)
            .Select(turn => On(new(0, 1.10f, 0.46f), new(0, -MathF.Sin(turn), MathF.Cos(turn)))).ToArray();
        var ring = shoulder[^1] with { Place = shoulder[^1].Place + new Vector3(0, 0, 0.008f) };
        return Shape.Together(Together([Strap(shoulder, 0.026f, 0.006f, shade: 0.85f)], shoulder),
            Strap(down, 0.026f, 0.006f, shade: 0.75f),
            Ring(ring, Vector3.UnitY, Circle(0.026f, Count(12)), 0.0035f, 3));
    }

    Shape Together(Shape[] straps, StrapPoint[] way) => Pair(level > 0 ? straps
        : [.. straps, Buckle(way[2] with { Place = way[2].Place + way[2].Up * 0.008f }, way[3].Place - way[1].Place, 0.034f)]);

    /// <summary>
    /// Lays a strap around the breast, between two angles (in degrees from straight ahead) and from one height to the other.
    /// </summary>
    StrapPoint[] Laid(int count, float from, float to, float high, float low) => [.. Enumerable.Range(0, count).Select(i =>
    {
        float t = i / (count - 1f), turn = float.Lerp(from, to, t) * MathF.PI / 180;
        var way = new Vector3(i == count - 1 ? 0 : MathF.Sin(turn), 0, MathF.Cos(turn));
        return On(s_core with { Y = float.Lerp(high, low, t * (2 - t)) }, way);
    })];

    /// <summary>Lays a strap from a point on the shoulder up to the crest.</summary>
    StrapPoint[] Over(int count, Vector3 from) => [.. Enumerable.Range(0, count).Select(i =>
    {
        float t = i / (count - 1f), turn = float.Lerp(1.5f, 0, t);
        return On(new(0, 1.34f, float.Lerp(from.Z, 0.46f, t)), new(i == count - 1 ? 0 : MathF.Sin(turn), MathF.Cos(turn), 0));
    })];

    StrapPoint On(Vector3 core, Vector3 way)
    {
        var skin = Out(core, way);
        var up = Field.Normal(HorseBody.Earless, skin, 0.02f);
        if (way.X == 0) up = Vector3.Normalize(up with { X = 0 });
        return new(skin + up * (0.003f + 0.004f * level), up);
    }
}
