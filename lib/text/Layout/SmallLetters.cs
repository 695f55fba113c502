namespace Quorvik.UI;

/// <summary>
/// Keeps small letters readable in small windows: they shrink less than the rest of the interface. Sizes are in units of the canvas.
/// </summary>
static class SmallLetters
{
    const float LeastPixels = 10;
    /// <summary>The size of running text; the smallest size never becomes larger than this.</summary>
    const int RunningText = 22;

    /// <summary>The smallest size in the present window; smaller letters are enlarged to it.</summary>
    static int s_least;

    public static int Shown(int size) => Math.Max(size, s_least);

    /// <summary>Computes the smallest size for the window; returns true if it has changed.</summary>
    public static bool FollowWindow()
    {
        int least = Math.Min((int)MathF.Ceiling(LeastPixels / Canvas.ScreenScale), RunningText);
        return SetPropertyUtility.Set(ref s_least, least);
    }
}
