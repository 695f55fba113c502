/// <summary>A reading of the machine's clock and uptime, with the game's time that follows from it.</summary>
readonly record struct ClockReading(long ClockTime, long SystemTime, string BootId)
{
    const long Tolerance = 3, Day = 24 * 60 * 60;

    public static ClockReading Now => new(HxTimeKeeper.GetClockTime(), HxTimeKeeper.GetSystemTime(), Clock.BootId);

    /// <summary>How many seconds the machine's clock is ahead of the game's time.</summary>
    public long Offset { get; init; }
    /// <summary>
    /// True when the machine's clock has been behind the game's time since the machine started. It may still be corrected.
    /// </summary>
    public bool IsBehind { get; init; }
    /// <summary>The game's time at this reading.</summary>
    public long Time => ClockTime - Offset;

    /// <summary>
    /// Computes the game's time of this reading from an earlier one. Within one start of the machine, the uptime tells how much time has
    /// passed. After another start only the clock can tell, and a clock set ahead can't be told from a night with the machine switched off.
    /// Its time is accepted unless the game's time would go back.
    /// </summary>
    public ClockReading After(ClockReading before)
    {
        // Not every system has an ID for each start, but the uptime only grows within one.
        bool isSameStart = BootId == before.BootId && SystemTime >= before.SystemTime;
        long reached = before.Time + (isSameStart ? SystemTime - before.SystemTime : TimeOff(before));
        bool isClockAsked = !isSameStart || before.IsBehind;
        long offset = isClockAsked ? Math.Min(0, ClockTime - reached) : ClockTime - reached;
        if (Math.Abs(offset) <= Tolerance) offset = 0;
        return this with { Offset = offset, IsBehind = isClockAsked && offset < 0 };
    }

    /// <summary>
    /// If the clock was about a day ahead before, time while the machine is off doesn't count until the clock has caught up. If it was
    /// ahead by more, such as a wrong year, catching up would take too long: then the game's time stays ahead, and every night counts.
    /// </summary>
    long TimeOff(ClockReading before) => before.Time - ClockTime > Day ? Math.Max(0, ClockTime - before.ClockTime) : 0;
}
