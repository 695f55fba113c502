/// <summary>One day of a calendar as it is shown.</summary>
sealed record DailyCalendarDayState
{
    public string CalendarID { get; init; } = "";
    /// <summary>From 1.</summary>
    public int Day { get; init; } = -1;
    public string RewardID { get; init; } = "";
    public bool Claimable { get; set; }
    public bool Claimed { get; set; }
}
