public class FlagCourseTests
{
    /// <summary>The player stays where she is: sooner or later everybody else has found no flag, or the last one.</summary>
    [Fact]
    public void No_rival_is_ever_stuck()
    {
        using var game = CourseTimes.Start();
        foreach (string race in (string[])["follow_the_flags", "count_the_flags", "colours_on", "milk_run", "hush_hour", "round_the_dale",
            "rope_relay"])
        {
            game.Do($"flags {race}");
            game.Wait(0.5);
            game.WaitFor("GameScreen");
            // Nobody needs longer than a canter would.
            game.Wait(race == "round_the_dale" ? 230 : 110);
            var chase = game.Ask("state chase");
            foreach (var rival in chase.GetProperty("rivals").EnumerateArray())
                Assert.True(rival.GetProperty("isOut").GetBoolean() || rival.GetProperty("isHome").GetBoolean(), $"{race}: {rival}");
        }
    }
}
