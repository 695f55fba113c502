using Content.Courses;

public class TrialTests
{
    [Fact]
    public void Invalid_time_trials_are_reported_by_row_and_field()
    {
        var good = new TimeTrialDef { TimeTrialID = "a", TargetTime = 30, PerfectTime = 20, CountdownMaxTimeRemaining = 9 };
        var faults = new List<string>();
        TrialsRecipe.CheckRows(
            [good, good with { TimeTrialID = "b" }, good with { TimeTrialID = "c" }, good with { PerfectTime = 30 },
                good with { CountdownMinTimeRemaining = 9 }],
            [new("a", 8), new("b", 0)], (row, field, what) => faults.Add($"{row[..5]} {field}"));
        Assert.Equal(["row 2 timeTrialID", "row 3 timeTrialID", "row 4 targetTime", "row 5 countdownMaxTimeRemaining"], faults);
    }
}
