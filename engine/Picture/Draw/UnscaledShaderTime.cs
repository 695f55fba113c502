namespace Engine;

/// <summary>The time for shaders that continue to move while the game is paused.</summary>
static class UnscaledShaderTime
{
    /// <summary>After two days the time restarts, because single precision would become too coarse.</summary>
    public const double Longest = 172800;

    /// <summary>The value of Clock.Now at which this time was 0.</summary>
    static double s_unscaledTimeOffset;

    public static float Seconds => (float)(Clock.Now - s_unscaledTimeOffset);

    [AtStart]
    static void Initialise()
    {
        s_unscaledTimeOffset = Clock.Now;
        // The time restarts when the window comes back, where the jump is not noticed.
        App.PauseChanged += static paused =>
        {
            if (!paused && Seconds > Longest) s_unscaledTimeOffset = Clock.Now;
        };
    }
}
