namespace Content.Valley;

/// <summary>How high the river stands in a dry summer.</summary>
static class Drought
{
    /// <summary>Metres by which it sinks; towards the lake, which stays, by a share of what is left of its fall.</summary>
    const float Sinks = 0.5f, ShareOfFall = 0.5f;
    /// <summary>A ford holds the water up like a weir, and a horse still gets wet hooves there. Metres.</summary>
    const float AtFord = 0.2f, BelowFord = 0.34f, OnFord = 0.12f;

    static readonly Vector2[] s_fords = [new(20, -38), new(158, 176)];
    static readonly float[] s_levels = [.. s_fords.Select(ford => Plan.River.Nearest(ford).Point.Z)];

    /// <param name="usual">The river's usual height there. It falls all the way, so that tells where it is.</param>
    public static float Level(float usual)
    {
        float low = usual - Math.Clamp((usual - Plan.LakeLevel) * ShareOfFall, 0, Sinks);
        foreach (float ford in s_levels)
            low = MathF.Max(low, float.Lerp(low, MathF.Min(ford, usual) - AtFord, Steps.Smooth(ford - BelowFord, ford - OnFord, usual)));
        return low;
    }
}
