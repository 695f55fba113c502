/*
 * Builds and fills one page of a login calendar: heading, week number, end date and a row of
 * cards. Build makes the boxes and cards once with placeholder texts; Show then fills them and may
 * be called again with newer states. Show takes only the calendar's ID from the page's first day
 * and gets the rest from DailyLogInCalendarManager, which therefore has to know that calendar. The
 * cards are reused between calls, because each compares its new state with the one it showed
 * before.
 */
using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.UI;
using static DailyLogInCalendarManager;

/// <summary>A page of a login calendar: a week of days with their rewards.</summary>
sealed class DailyCalendarProgressView : Component, IInformationView<IReadOnlyList<DailyCalendarDayState>>
{
    readonly LocaliseSmartText m_header, m_subHeader, m_weekCounter;
    /// <summary>
    /// In display order: Show gives page[i] to card i, so a page may hold at most DAYS_TO_DISPLAY
    /// days.
    /// </summary>
    readonly List<DailyLogInCalendarCard> m_dailyLogInRewardDays = [];

    DailyCalendarProgressView(Box header, Box subHeader, Box weekCounter) => (m_header, m_subHeader, m_weekCounter) =
        (header.Get<LocaliseSmartText>()!, subHeader.Get<LocaliseSmartText>()!, weekCounter.Get<LocaliseSmartText>()!);

    public static Box Build()
    {
        var header = Ui.Heading(Words.Of("calendar_valley"), TextSize.Heading);
        var until = Ui.Text(Words.Of("calendar.until", ""), TextSize.Small, colour: Palette.InkSoft);
        var week = Ui.Text(Words.Of("calendar.week", 1, 4), TextSize.Small, colour: Palette.InkSoft);
        var view = new DailyCalendarProgressView(header, until, week);
        var days = new Box("Days") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre } };
        for (int i = 0; i < DAYS_TO_DISPLAY; i++)
        {
            days.Add(DailyLogInCalendarCard.Build(out var card));
            view.m_dailyLogInRewardDays.Add(card);
        }
        return new("Page")
        {
            view, new Column { Spacing = Gap.Tight, Alignment = Align.Top }, header,
            new Box("When") { new Row { Spacing = Gap.Base, Alignment = Align.Centre }, week, until }, days,
        };
    }

    public void Show(IReadOnlyList<DailyCalendarDayState> page)
    {
        // Turns away a null or empty page and an unknown calendar before anything is changed, so
        // the texts and cards keep what they showed.
        if (page is not [var first, ..] || DailyLogInCalendarManager.Instance.GetDailyCalendar(first.CalendarID) is not { } calendar)
        {
            Log.Error(LogID.DAILY_LOGIN, "Invalid calendar data when attempting to show the player's calendar progress.");
            return;
        }
        m_header.Key = calendar.ID;
        // Without an end, EndDay is DateTime.MaxValue; the line is hidden and that date is never
        // formatted.
        m_subHeader.Owner.Active = calendar.HasEnd;
        if (calendar.HasEnd)
            m_subHeader.UpdateParameters(
                DateFormatter.ToFormatedDate(calendar.EndDay.ToLocalTime(), DateTimeFormatStyle.DateAndTime, abbreviated: true));
        int last = DailyLogInCalendarManager.Instance.GetLastClaimedDay(calendar.ID, out _);
        // Passes the days that lie before the current one, so that the week doesn't jump when a
        // reward is claimed. With day 8 claimable, last is 7 and 7 / 7 + 1 is week 2; once
        // claimed, last is 8, and 8 - 1 gives week 2 again.
        ShowWeek(calendar.RewardDays.Count / DAYS_TO_DISPLAY, page.Any(day => day.Claimable) ? last : last - 1);
        for (int i = 0; i < page.Count; i++) m_dailyLogInRewardDays[i].Init(page[i], last);
    }

    void ShowWeek(int weeks, int daysBefore)
    {
        m_weekCounter.Owner.Active = weeks > 1;
        // Clamped, because days are still counted after the end of a calendar.
        if (weeks > 1) m_weekCounter.UpdateParameters(Math.Clamp(daysBefore / DAYS_TO_DISPLAY + 1, 1, weeks), weeks);
    }
}
