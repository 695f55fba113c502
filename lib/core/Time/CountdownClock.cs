namespace Quorvik.Core.Time;

/// <summary>The current time for countdowns, in seconds since 1970.</summary>
public static class CountdownClock
{
    /// <summary>Returns the time of the game, so that countdowns agree with it. Without it the clock of the machine is used.</summary>
    public static Func<long>? Keeper { get; set; }

    public static long Now => Keeper?.Invoke() ?? Clock.Machine.GetUtcNow().ToUnixTimeSeconds();

    [AtStart]
    static void Reset() => Keeper = null;
}
