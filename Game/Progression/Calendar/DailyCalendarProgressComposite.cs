using Quorvik.UI;

/// <summary>Hands a page of a calendar to all views below.</summary>
sealed class DailyCalendarProgressComposite : AInformationComposite<IReadOnlyList<DailyCalendarDayState>>;
