namespace Quorvik.Core;

/// <summary>The pixel density of the screen.</summary>
public static class ScreenUtils
{
    /// <summary>The density in dots per inch at which one unit of the interface is one pixel.</summary>
    public const float DensityIndependentPixel = 160;
    static readonly Listeners<Action> s_resolutionChanged = new();

    /// <summary>Raised when the size or density of the window changes.</summary>
    public static event Action? OnScreenResolutionChanged
    {
        add => s_resolutionChanged.Add(value);
        remove => s_resolutionChanged.Remove(value);
    }

    public static float DPI => DensityIndependentPixel * Display.Density;

    [AtStart]
    static void Reset() => Display.Changed += static () => s_resolutionChanged.All?.Invoke();
}
