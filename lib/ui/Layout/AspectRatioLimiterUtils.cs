using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>
/// Limits the aspect ratio of the picture. If the window is narrower or wider than allowed, cameras and screens only use the largest
/// allowed rectangle in its middle. Without AspectRatioLimiterSettings the whole window is used.
/// </summary>
public static class AspectRatioLimiterUtils
{
    /// <summary>A value for all shaders: the part of the window that limited cameras use.</summary>
    public static readonly NameId CAMERA_ASPECT_RATIO_LIMITER_RECT_PROP = "_CameraAspectRatioLimiterRect";
    public static readonly Rect DEFAULT_VIRTUAL_SCREEN_RECT = new(0, 0, 1, 1);

    const float LeastChange = 1e-10f;

    static readonly Listeners<Action> s_onResolutionChanged = new();
    static Vector2 s_lastScreenSize;
    static CancellationTokenSource? s_cancellationTokenSource;

    /// <summary>As fractions of the window, from 0 to 1.</summary>
    public static Rect GetVirtualScreenRect() => GetVirtualScreenRectInternal(GetGameViewScreenSize());

    /// <summary>In pixels.</summary>
    public static Vector2 GetVirtualResolution() => GetVirtualScreenRect().Size * GetGameViewScreenSize();

    public static Vector2 GetGameViewScreenSize() => Display.Size;

    /// <summary>The callback is called when the size of the window has changed.</summary>
    public static void AddResolutionChangedListener(Action callback) => s_onResolutionChanged.Add(callback);
    public static void RemoveResolutionChangedListener(Action callback) => s_onResolutionChanged.Remove(callback);

    /// <summary>Calculates the rectangle for a window of the given size.</summary>
    internal static Rect GetVirtualScreenRectInternal(Vector2 size)
    {
        if (size.Y <= 0 || ConfigManager.Instance.GetConfig<AspectRatioLimiterSettings>() is not { } settings)
            return DEFAULT_VIRTUAL_SCREEN_RECT;
        float ratio = size.X / size.Y, wanted = Math.Clamp(ratio, settings.MinAspectRatio, settings.MaxAspectRatio);
        if (IsNear(wanted, ratio)) return DEFAULT_VIRTUAL_SCREEN_RECT;
        var share = ratio > wanted ? new Vector2(wanted / ratio, 1) : new Vector2(1, ratio / wanted);
        return new((1 - share.X) / 2, (1 - share.Y) / 2, share.X, share.Y);
    }

    internal static bool IsNear(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    [AtStart]
    static void InitAspectRatioLimiterUtils()
    {
        s_lastScreenSize = GetGameViewScreenSize();
        Shader.Globals[CAMERA_ASPECT_RATIO_LIMITER_RECT_PROP] = AsVector(DEFAULT_VIRTUAL_SCREEN_RECT);
        Canvas.Area = GetVirtualScreenRectInternal;
        StartAspectRatioLimiterUtils();
    }

    internal static Vector4 AsVector(Rect rect) => new(rect.X, rect.Y, rect.Width, rect.Height);

    static void StartAspectRatioLimiterUtils()
    {
        s_cancellationTokenSource?.Cancel();
        s_cancellationTokenSource = new();
        ResolutionChangeChecker(s_cancellationTokenSource.Token).Forget();
    }

    static async Task ResolutionChangeChecker(CancellationToken stop)
    {
        while (true)
        {
            await Loop.NextFrame(stop);
            CheckForResolutionChanged();
        }
    }

    static void CheckForResolutionChanged()
    {
        var size = GetGameViewScreenSize();
        if (Vector2.DistanceSquared(size, s_lastScreenSize) < LeastChange) return;
        s_lastScreenSize = size;
        s_onResolutionChanged.All?.Invoke();
    }
}

/// <summary>The smallest and largest allowed aspect ratio (width divided by height).</summary>
public sealed record AspectRatioLimiterSettings(float MinAspectRatio = 4 / 3f, float MaxAspectRatio = 7 / 3f);
