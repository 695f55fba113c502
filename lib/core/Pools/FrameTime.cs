namespace Quorvik.Core;

/// <summary>How much time of the current frame has passed.</summary>
public static class FrameTime
{
    public static long FrameElapsedMilliseconds => (long)((Clock.Now - Clock.FrameStart) * 1000);

    /// <summary>Allows work to continue as long as the frame rate stays above a limit; 0 means no limit.</summary>
    public readonly struct RateLimiter(int targetFPS)
    {
        public bool CanProcessMoreInThisFrame() => targetFPS == 0 || FrameElapsedMilliseconds < 1000 / targetFPS;
    }
}
