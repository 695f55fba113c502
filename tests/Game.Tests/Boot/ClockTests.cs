public class ClockTests
{
    const int Hour = 3600;

    [Theory]
    // Nothing unusual; rounding does not count.
    [InlineData(100, 100, true, 0, 0)]
    [InlineData(102, 100, true, 0, 0)]
    // Set ahead by an hour while the game was away, and set right again.
    [InlineData(Hour + 100, 100, true, 0, Hour)]
    [InlineData(100 - Hour, 100, true, Hour, 0)]
    // The machine was off for eight hours: that is real time.
    [InlineData(8 * Hour, -5000, false, 0, 0)]
    // The uptime after the new start may be longer than the old one was.
    [InlineData(8 * Hour, 5000, false, 0, 0)]
    // Set back before the new start: the time stands still instead of going back.
    [InlineData(-Hour, 10, false, 0, -Hour)]
    public void Only_real_time_counts(long clockPassed, long uptimePassed, bool sameStart, long offset, long expected)
    {
        var before = new ClockReading(1_000_000, 20_000, "a");
        var now = new ClockReading(1_000_000 + clockPassed, 20_000 + uptimePassed, sameStart ? "a" : "b");
        Assert.Equal(expected, now.OffsetSince(before, offset));
    }

    /// <summary>A clock that somebody sets, in a machine that runs on.</summary>
    sealed class SetClock : TimeProvider
    {
        readonly DateTimeOffset m_begin = Clock.Machine.GetUtcNow();

        public double Ahead { get; set; }
        public override long TimestampFrequency => 1000;
        public override DateTimeOffset GetUtcNow() => m_begin.AddSeconds(Ahead);
        public override long GetTimestamp() => m_begin.ToUnixTimeMilliseconds();
    }

    [Fact]
    public void Setting_the_clock_gains_nothing_in_the_background_nor_after_a_restart()
    {
        using var game = new TestGame();
        var clock = new SetClock();
        Clock.Machine = clock;
        long begin = Now();
        HxTimeKeeper.Instance.OnApplicationFocus(false);
        clock.Ahead = Hour;
        Assert.InRange(Now(), begin, begin + 1);
        HxTimeKeeper.Instance.OnApplicationFocus(true);
        Assert.InRange(Now(), begin, begin + 1);
        foreach (int _ in (int[])[1, 2])
        {
            HxTimeKeeper.Destroy();
            App.Wait(HxTimeKeeper.Instance.Initialise(GameSaveManager.Instance));
            Assert.InRange(Now(), begin, begin + 1);
        }

        static long Now()
        {
            App.Frame();
            return HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
        }
    }
}
