using static Content.Saddler;

namespace Content;

/// <summary>Ribbons that are tied to the tail where the dock ends.</summary>
sealed class TailRibbon(int level)
{
    const float Knot = 0.13f, Behind = MathF.PI / 2;

    int Count(int finest) => Math.Max(4, finest * (3 - level) / 3);

    /// <summary>A wide bow with two long ends.</summary>
    public Shape Bow() => Shape.Together(Band(Knot, 0.030f), Tied(Knot, 1, 0.30f));

    /// <summary>A ribbon wound around the tail, with a small bow at its end.</summary>
    public Shape Wound() =>
        Shape.Together([.. Enumerable.Range(0, 4).Select(i => Band(0.07f + i * 0.075f, 0.020f)), Tied(0.07f + 3 * 0.075f, 0.62f, 0.16f)]);

    Shape Band(float t, float wide)
    {
        int count = Count(14);
        StrapPoint At(int i)
        {
            float turn = i % count * MathF.Tau / count;
            var on = HorseHair.OnTail(t, turn, 0.004f);
            return new(on, Vector3.Normalize(on - HorseHair.OnTail(t, turn + MathF.PI, 0.004f)));
        }
        return Strap([.. Enumerable.Range(0, count + 1).Select(At)], wide, 0.004f, TackStuff.Binding);
    }

    /// <summary>Builds a bow with two loops, a knot and two ends, facing backwards.</summary>
    Shape Tied(float t, float size, float ends)
    {
        var knot = HorseHair.OnTail(t, Behind, 0.012f);
        var back = Vector3.Normalize(knot - HorseHair.OnTail(t, Behind + MathF.PI, 0.012f));
        var up = Vector3.Normalize(Vector3.Cross(back, Vector3.UnitX));
        if (up.Y < 0) up = -up;
        Vector3 At(float x, float y, float z) => knot + (Vector3.UnitX * x + up * y + back * z) * size;
        Vector3[] loop = [At(0, 0, 0.004f), At(0.050f, 0.030f, 0.020f), At(0.105f, 0.034f, 0.016f), At(0.122f, 0.002f, 0.006f),
            At(0.090f, -0.020f, -0.004f), At(0.045f, -0.012f, 0), At(0, 0, 0)];
        Vector3[] end = [At(0.004f, 0, 0.006f), At(0.022f, -0.035f, 0.018f), knot + new Vector3(0.038f, -ends * 0.5f, -0.020f),
            knot + new Vector3(0.046f, -ends, -0.012f)];
        // The ribbon faces outwards along the whole loop.
        StrapPoint[] Way(Vector3[] through, int count, bool round) => [.. Enumerable.Range(0, count).Select(i =>
        {
            float at = i / (count - 1f);
            var along = Spline.At(through, at + 0.03f) - Spline.At(through, at - 0.03f);
            return new StrapPoint(Spline.At(through, at), round ? Vector3.Normalize(Vector3.Cross(back, along)) : back);
        })];
        return Shape.Together(Pair(Strap(Way(loop, Count(13), true), 0.042f * size, 0.003f, TackStuff.Binding, 1.05f),
            Strap(Way(end, Count(7), false), 0.034f * size, 0.003f, TackStuff.Binding, 0.9f)),
            Cord([new(At(0, 0.016f, 0.010f), back), new(At(0, -0.016f, 0.010f), back)], 0.015f * size, 6, TackStuff.Binding, 0.8f));
    }
}
