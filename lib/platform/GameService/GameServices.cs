namespace Quorvik.Platform;

/// <summary>The game service of this machine.</summary>
public static class GameServices
{
    /// <summary>A stand-in that keeps everything here; tests put others in its place.</summary>
    public static IGameService Current { get; set; } = new PracticeGameService();

    [AtStart]
    static void Reset() => Current = new PracticeGameService();
}
