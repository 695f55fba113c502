/// <summary>One look at the machine's clock and at how long the machine has been on, and what the game makes of it.</summary>
readonly record struct ClockReading(long ClockTime, long SystemTime, string BootId)
{
    const long Tolerance = 3, Day = 24 * 60 * 60;

    public static ClockReading Now => new(HxTimeKeeper.GetClockTime(), HxTimeKeeper.GetSystemTime(), Clock.BootId);

    /// <summary>How far the clock runs ahead of the game's time.</summary>
    public long Offset { get; init; }
    /// <summary>Since the machine started, the clock has never reached the game's time. It may be set right yet.</summary>
    public bool IsBehind { get; init; }
    /// <summary>The game's own time at this look.</summary>
    public long Time => ClockTime - Offset;

    /// <summary>
    /// This look, as it follows an earlier one. Within one start of the machine the uptime tells how much time has really passed. After
    /// another start only the clock can tell: set ahead, it looks like a night with the machine switched off. It is believed as soon as the
    /// game's time doesn't go back by that.
    /// </summary>
    public ClockReading After(ClockReading before)
    {
        // Not every system numbers its starts, but an uptime only grows.
        bool isSameStart = BootId == before.BootId && SystemTime >= before.SystemTime;
        long reached = before.Time + (isSameStart ? SystemTime - before.SystemTime : TimeOff(before));
        bool isClockAsked = !isSameStart || before.IsBehind;
        long offset = isClockAsked ? Math.Min(0, ClockTime - reached) : ClockTime - reached;
        if (Math.Abs(offset) <= Tolerance) offset = 0;
        return this with { Offset = offset, IsBehind = isClockAsked && offset < 0 };
    }

    /// <summary>
    /// The clock may have been a day ahead once: then the time that the machine is off doesn't count until the clock has caught up. It would
    /// not for years after a wrong year, so the game's time stays ahead, and every night counts.
    /// </summary>
    long TimeOff(ClockReading before) => before.Time - ClockTime > Day ? Math.Max(0, ClockTime - before.ClockTime) : 0;
}
