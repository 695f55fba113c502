using static TimeTrialManager;

/// <summary>Tests the scores of time trials, and which of them are available.</summary>
public class TimeTrialTests
{
    static TimeTrialManager Trials => TimeTrialManager.Instance;

    [Fact]
    public void The_finish_gives_half_of_the_score_and_the_time_the_rest()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var trial = new TimeTrialDef { CountdownMinTimeRemaining = 5, CountdownMaxTimeRemaining = 15, TargetTime = 40, PerfectTime = 20 };
        foreach (var (completion, left, stars) in ((float, float, int)[])
            [(0, 0, 1), (0.45f, 0, 10), (0.9f, 0, 20), (0.95f, 0, 20), (1, 4.9f, 25), (1, 5, 25), (1, 10, 37), (1, 15, 50), (1, 60, 50)])
            Assert.Equal((completion, left, stars), (completion, left, Trials.GetStarScoreForCountdownMode(completion, left, trial)));
        foreach (var (seconds, stars) in ((float, int)[])[(12, 50), (20, 50), (40, 25), (60, 1), (99, 1)])
            Assert.Equal((seconds, stars), (seconds, Trials.GetStarScoreForTargetTime(seconds, trial)));
        // A trial without a result has no score, unlike one with a bad result.
        Assert.Equal(0, Trials.GetStarScoreForSavedTrial(TimeTrialTypes.Countdown, new() { TimeTrialID = "lark_dash" }));
    }

    [Fact]
    public void Tutorials_add_their_trials_to_the_available_ones_without_repeating_any()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var offered = GameState.Instance.TimeTrialsModel.AvailableTimeTrials;
        Trials.AddTimeTrialOverride("lark_dash");
        Trials.AddTimeTrialOverride("dark_mile");
        Assert.Equal(["lark_dash", "dark_mile", "two_fords"], Trials.GetCurrentTimeTrials());
        Assert.Equal(["breakfast_round", "lark_dash", "two_fords"], offered);
        // If fewer trials are available than its usual index, it is the last one.
        offered.Replace(["lark_dash"]);
        Assert.Equal(["lark_dash", "dark_mile"], Trials.GetCurrentTimeTrials());

        offered.Replace(["breakfast_round", "long_gone", "two_fords"]);
        var valid = Trials.ValidateTimeTrials(offered);
        Assert.Equal(3, valid.Distinct().Count());
        Assert.DoesNotContain("long_gone", valid);
        offered.Replace(valid);
        Trials.RefreshAvailableTrials();
        Assert.Empty(offered.Intersect(valid));
    }

    /// <summary>At turning points, the way to a gate passes beside it.</summary>
    [Fact]
    public void A_rider_on_the_line_misses_no_gate()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        foreach (var trial in BalancingManager.Get<TimeTrialTable>().Rows)
        {
            var line = TrialCourseLayout.Read(Bundle.Get<string>(TrialCourseBuilder.LayoutOf(trial.TimeTrialID))).Line;
            var course = TrialCourseBuilder.Build(trial.TimeTrialID).Get<TimeTrial>()!;
            int last = 0;
            foreach (var gate in course.Gates)
            {
                int here = Array.FindIndex(line, last, point => Vector3.Distance(point.Position, gate.Transform.Position) < 0.01f);
                var areas = new List<BoxCollider>();
                gate.Colliders.GetAllBelow(areas);
                foreach (var area in areas.Where(area => area.Owner.Layer == Layers.Number(TrialCheckpoint.MissedLayer)))
                    Assert.DoesNotContain(line[last..here], point => IsInside(area, point.Position));
                last = here;
            }
        }

        static bool IsInside(BoxCollider area, Vector3 place)
        {
            var off = Vector3.Abs(Vector3.Transform(place, area.Transform.ToLocal) - area.Centre) * 2;
            return off.X < area.Size.X && off.Y < area.Size.Y && off.Z < area.Size.Z;
        }
    }
}
