using System.Text.Json;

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
            try { s_last = JsonSerializer.Deserialize<Look>(Prefs.Get(Stored, "null")); }
            catch (JsonException) { s_last = null; }
    }

    /// <summary>The next start goes on from here.</summary>
    public static void Remember()
    {
        _ = Now;
        lock (s_turn) Prefs.Set(Stored, JsonSerializer.Serialize(s_last));
    }

    sealed record Look(long Clock, long System, string Boot, long Offset);
}
