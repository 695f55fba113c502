using System.Globalization;

/// <summary>
/// The time as the backend within the game knows it. It remembers the last look at the machine's clock, so that it doesn't follow when
/// that is set ahead, be it while the game runs or between two starts.
/// </summary>
static class GuardedClock
{
    const string Stored = "guarded.clock", Behind = "behind";

    static readonly object s_turn = new();
    static ClockReading? s_last;

    /// <summary>Asked from any thread.</summary>
    public static DateTimeOffset Now
    {
        get
        {
            lock (s_turn)
            {
                var now = ClockReading.Now;
                if (s_last is { } last) now = now.After(last);
                s_last = now;
                return DateTimeOffset.FromUnixTimeSeconds(now.Time);
            }
        }
    }

    /// <summary>Before the first question.</summary>
    public static void Recall()
    {
        lock (s_turn)
            s_last = Prefs.Get(Stored, "").Split(' ') is [var clock, var system, var offset, .. var rest, var boot]
                && long.TryParse(clock, CultureInfo.InvariantCulture, out long clockTime)
                && long.TryParse(system, CultureInfo.InvariantCulture, out long systemTime)
                && long.TryParse(offset, CultureInfo.InvariantCulture, out long ahead)
                ? new ClockReading(clockTime, systemTime, boot) { Offset = ahead, IsBehind = rest is [Behind] } : null;
    }

    /// <summary>The next start goes on from here.</summary>
    public static void Remember()
    {
        _ = Now;
        lock (s_turn)
            if (s_last is { } last)
                Prefs.Set(Stored, string.Create(CultureInfo.InvariantCulture,
                    $"{last.ClockTime} {last.SystemTime} {last.Offset}{(last.IsBehind ? $" {Behind}" : "")} {last.BootId}"));
    }
}
