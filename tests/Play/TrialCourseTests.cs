public class TrialCourseTests
{
    /// <summary>
    /// A good rider gets all stars except in the hardest trial, and an average one always reaches the finish in time.
    /// </summary>
    [Fact]
    public void Every_trial_can_be_won()
    {
        using var game = CourseTimes.Start();
        foreach (string trial in (string[])["breakfast_round", "lark_dash", "two_fords", "long_bends", "birch_slalom", "dark_mile",
            "toll_and_back", "herons_edge", "lamplighter", "grumble_stairs"])
        {
            int best = 0;
            for (int ride = 0; ride < 3 && best < 50; ride++) best = Math.Max(best, CourseTimes.RideTrial(game, trial, "keen").Stars);
            if (trial == "grumble_stairs") Assert.InRange(best, 40, 49);
            else Assert.Equal((trial, 50), (trial, best));
            Assert.True(CourseTimes.RideTrial(game, trial, "steady").Stars >= 25, $"A steady rider loses {trial}.");
        }
    }

    /// <summary>In the other type of trial, the clock counts up, and only the time at the finish counts.</summary>
    [Fact]
    public void A_trial_can_be_ridden_against_a_target_time()
    {
        using var game = CourseTimes.Start();
        game.Do("trial-type targettime");
        int best = 0;
        for (int ride = 0; ride < 3 && best < 50; ride++) best = Math.Max(best, CourseTimes.RideTrial(game, "lark_dash", "keen").Stars);
        Assert.Equal(50, best);
        Assert.InRange(CourseTimes.RideTrial(game, "lark_dash", "steady").Stars, 20, 49);
    }
}
