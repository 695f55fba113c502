namespace Quorvik.Core;

/// <summary>How finely the screen shows things.</summary>
public static class ScreenUtils
{
    /// <summary>Dots per inch at which one unit of the interface is one pixel.</summary>
    public const float DensityIndependentPixel = 160;

    /// <summary>The window has another size or density.</summary>
    public static event Action? OnScreenResolutionChanged;

    public static float DPI => DensityIndependentPixel * Display.Density;

    [AtStart]
    static void Reset()
    {
        OnScreenResolutionChanged = null;
        Display.Changed += static () => OnScreenResolutionChanged?.Invoke();
    }
}
