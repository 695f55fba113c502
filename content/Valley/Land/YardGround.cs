namespace Content.Valley;

/// <summary>Returns where the grass in the yard and the village is worn away.</summary>
static class YardGround
{
    /// <summary>From one point to another; Z is half the width there.</summary>
    static readonly (Vector3 From, Vector3 To)[] s_worn =
    [
        (new(196, -4.5f, 1.5f), new(204, 2.5f, 1.4f)), (new(202, -1, 1.6f), new(203.4f, -8, 1.9f)),
        (new(203.4f, -8.4f, 1.9f), new(212, -12, 1.4f)),
        (new(205, 0, 1), new(212, -7, 1.3f)), (new(196, -5.5f, 1.4f), new(190, -5, 1.4f)), (new(190, -5, 1.4f), new(187.5f, 5, 2.4f)),
        // Around the trough.
        (new(207.6f, -4.1f, 0.9f), new(211, -2.7f, 0.9f)),
        (new(216, -9, 1), new(226, -16, 0.9f)), (new(226, -16, 0.9f), new(236, -18, 1.3f)), (new(214, -21, 2), new(203, -24, 2.2f)),
        (new(204, -21, 1.6f), new(198, -21, 1.5f)),
        // From the doors of Littlebell to its square.
        (new(-61.5f, -318, 1.2f), new(-66, -326, 1.4f)), (new(-96, -338.5f, 1.2f), new(-88, -337, 1.6f)),
        (new(-73, -351.5f, 1.4f), new(-74, -346, 1.6f)),
        (new(-54, -342, 1.2f), new(-62, -338, 1.4f)), (new(-98, -315, 1.1f), new(-86, -327, 1.2f)),
        (new(-45, -320, 2.4f), new(-55, -319, 1.2f)),
    ];

    /// <summary>Returns how worn the ground is, from 0 to 1.</summary>
    public static float Worn(float x, float z)
    {
        if (Plan.Yard.Outside(x, z) > 0 && Plan.Village.Outside(x, z) > 0) return 0;
        float outside = float.MaxValue;
        foreach (var (from, to) in s_worn)
        {
            var (distance, nearest) = Curve.ToSegment(new(x, z), new(from, 0), new(to, 0));
            outside = MathF.Min(outside, distance - nearest.Z);
        }
        return Steps.Smooth(0.6f, -0.6f, outside);
    }
}
