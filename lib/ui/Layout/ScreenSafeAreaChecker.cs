namespace Quorvik.UI;

/// <summary>Knows how much of the window's edges is covered by notches, rounded corners and system bars.</summary>
public static class ScreenSafeAreaChecker
{
    static readonly Listeners<Action> s_onSafeAreaChanged = new();
    static Rect s_lastSafeAreaRect;
    static CancellationTokenSource? s_cancellationTokenSource;

    /// <summary>As fractions of the window.</summary>
    public static TitleSafeArea.Edges SafeAreaRatio { get; set; }

    public static void AddListener(Action callback) => s_onSafeAreaChanged.Add(callback);
    public static void RemoveListener(Action callback) => s_onSafeAreaChanged.Remove(callback);

    internal static void UpdateSafeAreaRatio(Rect safe)
    {
        var size = AspectRatioLimiterUtils.GetGameViewScreenSize();
        SafeAreaRatio = size.X <= 0 || size.Y <= 0 ? default
            : new(safe.X / size.X, 1 - safe.Max.X / size.X, 1 - safe.Max.Y / size.Y, safe.Y / size.Y);
    }

    [AtStart]
    static void InitSafeAreaChecker()
    {
        s_lastSafeAreaRect = Display.SafeArea;
        UpdateSafeAreaRatio(s_lastSafeAreaRect);
        StartSafeAreaChecker();
    }

    static void StartSafeAreaChecker()
    {
        s_cancellationTokenSource?.Cancel();
        s_cancellationTokenSource = new();
        CheckSafeArea(s_cancellationTokenSource.Token).Forget();
    }

    static async Task CheckSafeArea(CancellationToken stop)
    {
        while (true)
        {
            await Loop.NextFrame(stop);
            var safe = Display.SafeArea;
            if (safe == s_lastSafeAreaRect) continue;
            s_lastSafeAreaRect = safe;
            UpdateSafeAreaRatio(safe);
            s_onSafeAreaChanged.All?.Invoke();
        }
    }
}
