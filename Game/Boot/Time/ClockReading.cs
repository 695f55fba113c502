/// <summary>One look at the machine's clock, and at how long the machine has been on.</summary>
readonly record struct ClockReading(long ClockTime, long SystemTime, string BootId)
{
    const long Tolerance = 3;

    public static ClockReading Now => new(HxTimeKeeper.GetClockTime(), HxTimeKeeper.GetSystemTime(), Clock.BootId);

    /// <summary>
    /// How far the clock runs ahead now, when it ran so far ahead before. Within one start of the machine the uptime tells how much
    /// time has really passed. After another start only the clock can tell; it is believed unless it went back.
    /// </summary>
    public long OffsetSince(ClockReading before, long offset)
    {
        long passed = ClockTime - before.ClockTime;
        offset += BootId == before.BootId ? passed - Math.Max(0, SystemTime - before.SystemTime) : Math.Min(0, passed);
        return Math.Abs(offset) <= Tolerance ? 0 : offset;
    }
}
