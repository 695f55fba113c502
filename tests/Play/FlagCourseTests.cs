using System.Text.Json;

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
            // Half a minute more than a canter would need.
            var still = Riding(game);
            for (int left = race == "round_the_dale" ? 260 : 140; left > 0 && still.Length > 0; left -= 10)
            {
                game.Wait(10);
                still = Riding(game);
            }
            Assert.True(still.Length == 0, $"{race}: {string.Join(", ", still)}");
        }
    }

    /// <summary>A player who only canters wins the very first race, but not the next one.</summary>
    [Fact]
    public void Who_only_canters_wins_the_first_race()
    {
        using var game = CourseTimes.Start();
        Assert.InRange(CourseTimes.RideFlags(game, "milk_run", "steady").Place, 1, 3);
        Assert.InRange(CourseTimes.RideFlags(game, "milk_run", "steady").Place, 4, 5);
    }

    static JsonElement[] Riding(PlayedGame game) => [.. game.Ask("state chase").GetProperty("rivals").EnumerateArray()
        .Where(static rival => !rival.GetProperty("isOut").GetBoolean() && !rival.GetProperty("isHome").GetBoolean())];
}
