namespace Quorvik.UI;

/// <summary>
/// In a small window small letters shrink less than everything else, so that they can still be read. Sizes are units of the canvas.
/// </summary>
static class SmallLetters
{
    const float LeastPixels = 10;
    /// <summary>Small letters grow no further than running text, which has this size.</summary>
    const int RunningText = 22;

    /// <summary>Smaller letters are set in this size.</summary>
    static int s_least;

    public static int Shown(int size) => Math.Max(size, s_least);

    /// <summary>True when the window now asks for other sizes than before.</summary>
    public static bool FollowWindow()
    {
        int least = Math.Min((int)MathF.Ceiling(LeastPixels / Canvas.ScreenScale), RunningText);
        return SetPropertyUtility.Set(ref s_least, least);
    }
}
