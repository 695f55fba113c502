namespace Quorvik.Core;

/// <summary>The pixel density of the screen.</summary>
public static class ScreenUtils
{
    /// <summary>The density in dots per inch at which one unit of the interface is one pixel.</summary>
    public const float DensityIndependentPixel = 160;

    /// <summary>Raised when the size or density of the window changes.</summary>
    public static event Action? OnScreenResolutionChanged;

    public static float DPI => DensityIndependentPixel * Display.Density;

    [AtStart]
    static void Reset()
    {
        OnScreenResolutionChanged = null;
        Display.Changed += static () => OnScreenResolutionChanged?.Invoke();
    }
}
