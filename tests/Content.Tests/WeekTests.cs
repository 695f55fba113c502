namespace Content.Tests;

public class WeekTests
{
    [Theory]
    [InlineData("", "1|3-7", "2")]
    [InlineData("it has day 3 twice", "1-3", "3-7")]
    [InlineData("it lacks day 2", "1|3-7")]
    [InlineData("it has 6 days; they must be whole weeks", "1-6")]
    [InlineData("its days can't be read; write \"1|8|10-12\"", "1-7|x")]
    [InlineData("its rows must stand together", "1-3", "winter 1-7", "4-7")]
    public void Every_day_of_a_calendar_has_one_gift(string fault, params string[] rows)
    {
        var table = new LogInCalendarDefTable();
        table.SetRows((LogInCalendarDef[])[.. rows.Select(row => new LogInCalendarDef
        {
            CalendarID = row.StartsWith("winter") ? "winter" : "autumn", RewardDays = row.Replace("winter ", ""),
        })]);
        var faults = new List<string>();
        WeekChecks.Check(new Dictionary<string, ABalancingDataTable> { [nameof(LogInCalendarDefTable)] = table },
            (_, _, what) => faults.Add(what));
        Assert.Equal(fault, string.Concat(faults));
    }
}
