namespace Content;

/// <summary>Finds calendars with a wrong number of gifts or days, and weekly themes without requirements.</summary>
static class WeekChecks
{
    /// <param name="fault">Called with the table, the row and the error.</param>
    public static void Check(IReadOnlyDictionary<string, ABalancingDataTable> tables, Action<string, string, string> fault)
    {
        if (tables.GetValueOrDefault(nameof(LogInCalendarDefTable)) is LogInCalendarDefTable calendars)
            foreach (var calendar in calendars.Rows.Index().GroupBy(row => row.Item.CalendarID))
                if (FaultOf([.. calendar]) is { } what) fault(nameof(LogInCalendarDefTable), calendar.Key, what);
        if (tables.GetValueOrDefault(nameof(TagListPoolTable)) is TagListPoolTable pools)
            foreach (var row in pools.Rows)
                if (row.TagListID.Length == 0) fault(nameof(TagListPoolTable), row.TagListPoolID, "it has no tag list");
    }

    static string? FaultOf(List<(int Index, LogInCalendarDef Item)> calendar)
    {
        if (calendar[^1].Index - calendar[0].Index >= calendar.Count) return "its rows must stand together";
        int[] days;
        try { days = [.. calendar.SelectMany(row => DailyLogInCalendarManager.DaysOf(row.Item.RewardDays)).Order()]; }
        catch (FormatException) { return "its days can't be read; write \"1|8|10-12\""; }
        for (int i = 0; i < days.Length; i++)
            if (days[i] != i + 1) return i > 0 && days[i] == days[i - 1] ? $"it has day {days[i]} twice" : $"it lacks day {i + 1}";
        return days.Length == 0 || days.Length % DailyLogInCalendarManager.DAYS_TO_DISPLAY != 0
            ? $"it has {days.Length} days; they must be whole weeks" : null;
    }
}
