namespace Engine;

/// <summary>Measurements of the last finished frame.</summary>
public static class FrameCost
{
    static int s_draws;
    static long s_triangles;

    /// <summary>Time of the main thread, without graphics calls and without waiting for the display.</summary>
    public static double MainSeconds { get; private set; }
    public static int Draws { get; private set; }
    public static long Triangles { get; private set; }

    /// <summary>Time spent in graphics calls in this frame.</summary>
    internal static double GraphicsSeconds { get; set; }

    internal static void CountDraw(long triangles)
    {
        s_draws++;
        s_triangles += triangles;
    }

    internal static void Begin()
    {
        s_draws = 0;
        s_triangles = 0;
        GraphicsSeconds = 0;
    }

    internal static void End(double seconds)
    {
        MainSeconds = Math.Max(0, seconds - GraphicsSeconds);
        Draws = s_draws;
        Triangles = s_triangles;
    }
}
