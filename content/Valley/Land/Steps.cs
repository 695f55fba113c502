namespace Content.Valley;

/// <summary>Small sums that the land is shaped with.</summary>
static class Steps
{
    /// <summary>From 0 to 1 while the value goes from one edge to the other.</summary>
    public static float Smooth(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
