using Quorvik.Core.KVS;

/// <summary>The player's progress in each login calendar.</summary>
sealed class DailyLoginCalendarsModel : ARecord
{
    [Saved] public RecordMap<string, DailyLogInCalendarProgress> CalendarsProgress { get; } = [];

    /// <summary>Returns the existing progress if there is one.</summary>
    public DailyLogInCalendarProgress AddNewCalendarProgress(string calendarId)
    {
        if (!CalendarsProgress.TryGetValue(calendarId, out var progress))
            CalendarsProgress[calendarId] = progress = new() { CalendarId = calendarId };
        return progress;
    }

    public int GetLastLogInDayCollected(string calendarId) => CalendarsProgress.GetValueOrDefault(calendarId)?.CollectedDay ?? 0;
    public long GetLastCollectedDateTime(string calendarId) => CalendarsProgress.GetValueOrDefault(calendarId)?.LastCollectedDateTime ?? 0;
    public int GetCompletionCount(string calendarId) => CalendarsProgress.GetValueOrDefault(calendarId)?.CompletionCount ?? 0;

    public int GetQemSeenDay(string calendarId) => CalendarsProgress.GetValueOrDefault(calendarId)?.QemSeenDay ?? 0;
    public void SetQemSeenDay(string calendarId, int value) => AddNewCalendarProgress(calendarId).QemSeenDay = value;

    public void SetCurrentProgress(string calendarId, int logInDayCollected, long collectedDateTimeEpoch)
    {
        var progress = AddNewCalendarProgress(calendarId);
        (progress.CollectedDay, progress.LastCollectedDateTime) = (logInDayCollected, collectedDateTimeEpoch);
    }

    /// <summary>Blocks all calendars until the day after this time.</summary>
    public void Rest(long untilEpoch)
    {
        foreach (var calendar in BalancingManager.Get<LogInCalendarDefTable>().Rows)
            SetCurrentProgress(calendar.CalendarID, Math.Max(1, GetLastLogInDayCollected(calendar.CalendarID)), untilEpoch);
    }

    /// <summary>A calendar that can be repeated starts again with its first day.</summary>
    public void IncementCompletionCount(string calendarId, bool resetProgress)
    {
        if (resetProgress) SetCurrentProgress(calendarId, 0, 0);
        AddNewCalendarProgress(calendarId).CompletionCount++;
    }

    public sealed class DailyLogInCalendarProgress : ARecord
    {
        [Saved("CalendarId")] public string CalendarId { get; init; } = "";
        /// <summary>Starts at 1; 0 means that no day was collected.</summary>
        [Saved] public int CollectedDay { get; set => Set(ref field, value); }
        [Saved] public long LastCollectedDateTime { get; set => Set(ref field, value); }
        [Saved] public int CompletionCount { get; set => Set(ref field, value); }
        /// <summary>The last day that was reported to analytics.</summary>
        [Saved] public int QemSeenDay { get; set => Set(ref field, value); }
    }
}
