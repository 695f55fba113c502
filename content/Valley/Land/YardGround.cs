namespace Content.Valley;

/// <summary>Where boots and hooves have worn the grass of the ranch yard away.</summary>
static class YardGround
{
    /// <summary>From and to; z is half the width there.</summary>
    static readonly (Vector3 From, Vector3 To)[] s_worn =
    [
        (new(196, -4.5f, 1.5f), new(204, 2.5f, 1.4f)), (new(202, -1, 1.6f), new(203.4f, -8, 1.9f)), (new(203.4f, -8.4f, 1.9f), new(212, -12, 1.4f)),
        (new(205, 0, 1), new(212, -7, 1.3f)), (new(196, -5.5f, 1.4f), new(190, -5, 1.4f)), (new(190, -5, 1.4f), new(187.5f, 5, 2.4f)),
        (new(216, -9, 1), new(226, -16, 0.9f)), (new(226, -16, 0.9f), new(236, -18, 1.3f)), (new(214, -21, 2), new(203, -24, 2.2f)),
    ];

    /// <summary>How bare the ground is, from 0 to 1.</summary>
    public static float Worn(float x, float z)
    {
        if (Plan.Yard.Outside(x, z) > 0) return 0;
        float outside = float.MaxValue;
        foreach (var (from, to) in s_worn)
        {
            var (distance, nearest) = Curve.ToSegment(new(x, z), new(from, 0), new(to, 0));
            outside = MathF.Min(outside, distance - nearest.Z);
        }
        return Steps.Smooth(0.6f, -0.6f, outside);
    }
}
