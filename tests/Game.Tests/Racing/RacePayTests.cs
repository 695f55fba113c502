/// <summary>Tests the reward of a race when the game ended before the player collected it.</summary>
public class RacePayTests
{
    [Fact]
    public void A_reward_that_is_given_in_the_hub_counts_the_race_for_tasks_once()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        foreach (var (mode, course, kind) in ((GameMode, string, string)[])[(GameMode.TimeTrials, "lark_dash", StatKeys.TimeTrial),
            (GameMode.FlagChase, "milk_run", StatKeys.FlagChase), (GameMode.BarrelRacing, "bale_waltz", StatKeys.BarrelRace)])
        {
            string stat = StatKeys.EventCompleted(kind);
            float before = StatsTracker.Instance.GetStat(stat);
            RacePay.SaveOwed(mode, course, Difficulties.Easy, 25, "story_chapter_1");
            Assert.True(RacePay.PayAtHome());
            Assert.False(RacePay.PayAtHome());
            Assert.Equal((stat, before + 1), (stat, StatsTracker.Instance.GetStat(stat)));
        }
    }
}
