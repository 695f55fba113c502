/// <summary>The state of a day in a login calendar, for display.</summary>
sealed record DailyCalendarDayState
{
    public string CalendarID { get; init; } = "";
    /// <summary>Starts at 1.</summary>
    public int Day { get; init; } = -1;
    public string RewardID { get; init; } = "";
    public bool Claimable { get; set; }
    public bool Claimed { get; set; }
}
