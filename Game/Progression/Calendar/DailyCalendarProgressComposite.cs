using Quorvik.UI;

/// <summary>Passes a page of a login calendar to all views below it.</summary>
sealed class DailyCalendarProgressComposite : AInformationComposite<IReadOnlyList<DailyCalendarDayState>>;
