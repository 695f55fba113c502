namespace Content.Valley;

/// <summary>Functions for shaping the terrain.</summary>
static class Steps
{
    /// <summary>Returns a smooth transition from 0 to 1 between the two values.</summary>
    public static float Smooth(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
