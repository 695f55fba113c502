namespace Quorvik.Core;

/// <summary>How much of the current frame is used up.</summary>
public static class FrameTime
{
    public static double FrameElapsedMilliseconds => (Clock.Now - Clock.FrameStart) * 1000;

    /// <summary>Lets work go on while the frame is still quick enough for a rate; 0 sets no limit.</summary>
    public readonly struct RateLimiter(int targetFPS)
    {
        public bool CanProcessMoreInThisFrame() => targetFPS == 0 || FrameElapsedMilliseconds < 1000.0 / targetFPS;
    }
}
