using System.Globalization;

/// <summary>
/// The time as the backend within the game knows it. It remembers the last look at the machine's clock, so that it doesn't follow when
/// that is set ahead, be it while the game runs or between two starts.
/// </summary>
static class GuardedClock
{
    const string Stored = "guarded.clock";

    static readonly object s_turn = new();
    static Look? s_last;

    /// <summary>Asked from any thread.</summary>
    public static DateTimeOffset Now
    {
        get
        {
            lock (s_turn)
            {
                var now = ClockReading.Now;
                long offset = s_last is { } last ? now.OffsetSince(new(last.Clock, last.System, last.Boot), last.Offset) : 0;
                s_last = new(now.ClockTime, now.SystemTime, now.BootId, offset);
                return DateTimeOffset.FromUnixTimeSeconds(now.ClockTime - offset);
            }
        }
    }

    /// <summary>Before the first question.</summary>
    public static void Recall()
    {
        lock (s_turn)
            s_last = Prefs.Get(Stored, "").Split(' ', 4) is [var clock, var system, var offset, var boot]
                && long.TryParse(clock, CultureInfo.InvariantCulture, out long clockTime)
                && long.TryParse(system, CultureInfo.InvariantCulture, out long systemTime)
                && long.TryParse(offset, CultureInfo.InvariantCulture, out long ahead) ? new(clockTime, systemTime, boot, ahead) : null;
    }

    /// <summary>The next start goes on from here.</summary>
    public static void Remember()
    {
        _ = Now;
        lock (s_turn)
            if (s_last is { } last) Prefs.Set(Stored, FormattableString.Invariant($"{last.Clock} {last.System} {last.Offset} {last.Boot}"));
    }

    sealed record Look(long Clock, long System, string Boot, long Offset);
}
