using Quorvik.UI;
using static DailyLogInCalendarManager;

/// <summary>A button that selects one of several calendars and marks those with a reward.</summary>
sealed class DailyLogInCalendarSelector : Component
{
    readonly SceneObject m_badge = Ui.Badge("!");
    HxToggle m_calendarToggle = null!;

    public DailyCalendar Calendar { get; private set; } = null!;

    public static Box Build(DailyCalendar calendar, SuperToggleGroup group, Action<DailyLogInCalendarSelector> selected)
    {
        var selector = new DailyLogInCalendarSelector();
        var tab = Ui.Toggle(Words.Of(calendar.ID), isOn: false, isOn => { if (isOn) selected(selector); }, group);
        selector.m_calendarToggle = tab.Get<HxToggle>()!;
        tab.Add(selector.m_badge);
        tab.Add(selector);
        selector.Initialise(calendar);
        return tab;
    }

    public void Initialise(DailyCalendar calendar)
    {
        Calendar = calendar;
        int last = DailyLogInCalendarManager.Instance.GetLastClaimedDay(calendar.ID, out bool newDay);
        m_badge.Active = newDay && last < calendar.RewardDays.Count;
    }

    public void SetSelected(bool selected) => m_calendarToggle.SetIsOnWithoutNotify(selected);
    public void ClearBadge() => m_badge.Active = false;
}
