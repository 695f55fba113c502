namespace Engine;

/// <summary>What the last finished frame has cost.</summary>
public static class FrameCost
{
    static int s_draws;
    static long s_triangles;

    /// <summary>Work of the main thread, without waiting for the display and without graphics calls.</summary>
    public static double MainSeconds { get; private set; }
    public static int Draws { get; private set; }
    public static long Triangles { get; private set; }

    /// <summary>Time inside graphics calls in this frame, as the picture counts it.</summary>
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
