using System.Globalization;

public class ClockTests
{
    const int Hour = 3600;

    /// <param name="looks">
    /// The readings one after the other, in hours: the start of the computer, its clock, its uptime, and the expected game time.
    /// </param>
    [Theory]
    // The normal case: the computer runs, is off for a night, and its uptime may be longer than on the previous day.
    [InlineData("a 0 1 0", "a 2 3 2", "b 10 1 10", "b 12 3 12", "c 20 9 20")]
    // The clock is set ahead while the computer runs, and corrected later.
    [InlineData("a 0 1 0", "a 25 2 1", "a 3 4 3")]
    [InlineData("a 0 1 0", "a 25 2 1", "b 30 1 30")]
    // The clock is set ahead a little, and is right at the computer's next start.
    [InlineData("a 0 1 0", "a 2 2 1", "b 8 1 8", "b 9 2 9")]
    // After an empty battery, game time continues from its last value until the clock is corrected, at once or at the next start.
    [InlineData("a 0 1 0", "b -50000 0 0", "b -49999 1 1", "c 30 0 30", "c 31 1 31")]
    [InlineData("a 0 1 0", "b -50000 0 0", "b 30 1 30", "b 31 2 31")]
    // The clock is set ahead while the computer is off, which looks like a night. The gained time is subtracted later, and doing it again
    // gains nothing.
    [InlineData("a 0 1 0", "b 12 0 12", "c 1 0 12", "c 2 1 13", "d 13 0 13", "e 14 0 14")]
    // The clock is a year ahead: nights count again from the next start with a correct clock.
    [InlineData("a 0 1 0", "b 8760 0 8760", "c 10 0 8760", "c 12 2 8762", "d 22 0 8772", "d 23 1 8773")]
    // Once a clock was accepted, setting it ahead has no effect.
    [InlineData("a 0 1 0", "b -50000 0 0", "b 30 1 30", "b 55 2 31")]
    [InlineData("a 0 1 0", "a -50 2 1", "a 25 3 2")]
    // A system without IDs for its starts.
    [InlineData("- 0 5 0", "- 25 6 1", "- 30 1 30", "- 55 2 31")]
    public void Game_time_follows_corrections_of_the_clock_without_skipping_a_wait(params string[] looks)
    {
        ClockReading? last = null;
        foreach (string look in looks)
        {
            string[] words = look.Split(' ');
            long[] seconds = [.. words[1..].Select(word => long.Parse(word, CultureInfo.InvariantCulture) * Hour)];
            var now = new ClockReading(seconds[0], seconds[1], words[0] == "-" ? "" : words[0]);
            last = last is { } before ? now.After(before) : now;
            Assert.Equal((look, seconds[2]), (look, last.Value.Time));
        }
    }

    [Theory]
    [InlineData(103, 103), InlineData(104, 100), InlineData(97, 97), InlineData(96, 100)]
    public void Rounding_errors_of_the_clock_do_not_change_the_time(long clock, long expected) =>
        Assert.Equal(expected, new ClockReading(clock, 100, "a").After(new(0, 0, "a")).Time);

    /// <summary>A clock that can be changed while the computer runs.</summary>
    sealed class SetClock : TimeProvider
    {
        readonly DateTimeOffset m_begin = Clock.Machine.GetUtcNow();

        public double Ahead { get; set; }
        public override long TimestampFrequency => 1000;
        public override DateTimeOffset GetUtcNow() => m_begin.AddSeconds(Ahead);
        public override long GetTimestamp() => m_begin.ToUnixTimeMilliseconds();
    }

    [Fact]
    public void Changing_the_clock_has_no_effect_in_the_background_nor_after_a_restart()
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
