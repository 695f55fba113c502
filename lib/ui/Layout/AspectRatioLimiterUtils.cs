using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>
/// Keeps the picture between two proportions: on a narrower or wider window cameras and screens use the largest rectangle in its middle
/// that has the nearest of them. Without settings the whole window is used.
/// </summary>
public static class AspectRatioLimiterUtils
{
    /// <summary>Told to all shaders: the part of the window that limited cameras fill.</summary>
    public static readonly NameId CAMERA_ASPECT_RATIO_LIMITER_RECT_PROP = "_CameraAspectRatioLimiterRect";
    public static readonly Rect DEFAULT_VIRTUAL_SCREEN_RECT = new(0, 0, 1, 1);

    const float LeastChange = 1e-10f;

    static event Action? s_onResolutionChanged;
    static Vector2 s_lastScreenSize;
    static CancellationTokenSource? s_cancellationTokenSource;

    /// <summary>In shares of the window.</summary>
    public static Rect GetVirtualScreenRect() => GetVirtualScreenRectInternal(GetGameViewScreenSize());

    /// <summary>In pixels.</summary>
    public static Vector2 GetVirtualResolution() => GetVirtualScreenRect().Size * GetGameViewScreenSize();

    public static Vector2 GetGameViewScreenSize() => Display.Size;

    /// <summary>For whoever must know that the window has another size.</summary>
    public static void AddResolutionChangedListener(Action callback) => s_onResolutionChanged += callback;
    public static void RemoveResolutionChangedListener(Action callback) => s_onResolutionChanged -= callback;

    /// <summary>For a window of this size.</summary>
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
        s_onResolutionChanged = null;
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
        s_onResolutionChanged?.Invoke();
    }
}

/// <summary>The proportions between which the picture is kept, width by height.</summary>
public sealed record AspectRatioLimiterSettings(float MinAspectRatio = 4 / 3f, float MaxAspectRatio = 7 / 3f);
