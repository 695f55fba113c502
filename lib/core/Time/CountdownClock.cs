namespace Quorvik.Core.Time;

/// <summary>The seconds since 1970 that countdowns go by.</summary>
public static class CountdownClock
{
    /// <summary>
    /// Set by whoever keeps the time of the game, so that countdowns agree with it; without one the machine's clock counts.
    /// </summary>
    public static Func<long>? Keeper { get; set; }

    public static long Now => Keeper?.Invoke() ?? Clock.Machine.GetUtcNow().ToUnixTimeSeconds();

    [AtStart]
    static void Reset() => Keeper = null;
}
