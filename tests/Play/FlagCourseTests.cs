using System.Text.Json;

public class FlagCourseTests
{
    /// <summary>The player doesn't move, so in the end the other riders must have taken the last flag or missed one.</summary>
    [Fact]
    public void No_opponent_ever_gets_stuck()
    {
        using var game = CourseTimes.Start();
        foreach (string race in (string[])["follow_the_flags", "count_the_flags", "colours_on", "milk_run", "hush_hour", "round_the_dale",
            "rope_relay"])
        {
            game.Do($"flags {race}");
            game.Wait(0.5);
            game.WaitFor("GameScreen");
            // Half a minute longer than a canter would take.
            var still = Riding(game);
            for (int left = race == "round_the_dale" ? 260 : 140; left > 0 && still.Length > 0; left -= 10)
            {
                game.Wait(10);
                still = Riding(game);
            }
            Assert.True(still.Length == 0, $"{race}: {string.Join(", ", still)}");
        }
    }

    [Fact]
    public void The_highest_rank_asks_for_more_than_a_good_ride()
    {
        using var game = CourseTimes.Start();
        foreach (string race in (string[])["milk_run", "hush_hour", "round_the_dale"])
            Assert.InRange(CourseTimes.RideFlags(game, race, "keen", rank: 3, isAlone: true).Stars, 35, 49);
    }

    static JsonElement[] Riding(PlayedGame game) => [.. game.Ask("state chase").GetProperty("rivals").EnumerateArray()
        .Where(static rival => !rival.GetProperty("isOut").GetBoolean() && !rival.GetProperty("isHome").GetBoolean())];
}
