namespace Engine;

/// <summary>The seconds of shaders that go on while the game stands still.</summary>
static class UnscaledShaderTime
{
    /// <summary>Two days: shaders count in single precision, and any later steps would show.</summary>
    public const double Longest = 172800;

    /// <summary>Real seconds since the start at which shaders began to count.</summary>
    static double s_unscaledTimeOffset;

    public static float Seconds => (float)(Clock.Now - s_unscaledTimeOffset);

    [AtStart]
    static void Initialise()
    {
        s_unscaledTimeOffset = Clock.Now;
        // Nobody sees the jump while the window comes back.
        App.PauseChanged += static paused =>
        {
            if (!paused && Seconds > Longest) s_unscaledTimeOffset = Clock.Now;
        };
    }
}
