using Content.Courses;

public class FlagTests
{
    [Fact]
    public void Invalid_flag_chases_are_reported_by_row_and_field()
    {
        var course = new FlagCourseLayout(new CoursePose[4], [], [], [], 180, default);
        var good = new FlagChaseRaceDef { RaceID = "a", CompetitorCount = 4, SlowTime = 30, FastTime = 20 };
        var faults = new List<string>();
        FlagsRecipe.CheckRows(
            [good, good with { RaceID = "b" }, good with { RaceID = "b", CourseID = "a" }, good with { CompetitorCount = 5 },
                good with { FastTime = 31 }],
            new Dictionary<string, FlagCourseLayout> { ["a"] = course }, (row, field, what) => faults.Add($"{row[..5]} {field}"));
        Assert.Equal(["row 2 courseID", "row 4 competitorCount", "row 5 slowTime"], faults);
    }
}
