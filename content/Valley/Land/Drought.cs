namespace Content.Valley;

/// <summary>Calculates the water level of the river in a dry summer.</summary>
static class Drought
{
    /// <summary>By how many metres the river sinks.</summary>
    const float Sinks = 0.5f;
    /// <summary>Near the lake, whose level doesn't change, it sinks only by this share of the remaining height difference.</summary>
    const float ShareOfFall = 0.5f;
    /// <summary>How many metres it sinks above a ford, which holds the water back. So horses still get wet hooves there.</summary>
    const float AtFord = 0.2f;
    /// <summary>Between these levels below a ford, in metres, the river begins to sink as much as elsewhere.</summary>
    const float BelowFord = 0.34f, OnFord = 0.12f;

    static readonly Vector2[] s_fords = [new(20, -38), new(158, 176)];
    static readonly float[] s_levels = [.. s_fords.Select(ford => Plan.River.Nearest(ford).Point.Z)];

    /// <param name="usual">The river's normal level at this place. As it falls continuously, the level also determines the place.</param>
    public static float Level(float usual)
    {
        float low = usual - Math.Clamp((usual - Plan.LakeLevel) * ShareOfFall, 0, Sinks);
        foreach (float ford in s_levels)
            low = MathF.Max(low, float.Lerp(low, MathF.Min(ford, usual) - AtFord, Steps.Smooth(ford - BelowFord, ford - OnFord, usual)));
        return low;
    }
}
