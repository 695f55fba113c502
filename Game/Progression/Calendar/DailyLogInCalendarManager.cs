using System.Globalization;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Core.Time;

/// <summary>
/// Manages the login calendars, which give a reward for each day on which the player starts the game. Days change at midnight UTC. A missed
/// day isn't lost: the next visit gives the next reward.
/// </summary>
sealed class DailyLogInCalendarManager : SceneSingleton<DailyLogInCalendarManager>, ISingletonInitialiser<GameSaveManager>
{
    /// <summary>One page of a calendar shows a week.</summary>
    public const int DAYS_TO_DISPLAY = 7;
    /// <summary>Value of RepeatCount for a calendar that always starts again.</summary>
    public const int Endless = -1;
    const float REFRESH_TIME = 300;

    readonly List<DailyCalendar> m_dailyCalendars = [];
    float m_refreshTimer;

    /// <param name="RewardDays">The rewards by day; the first day is 1.</param>
    /// <param name="RepeatCount">How often the calendar starts again when all days are collected.</param>
    public sealed record DailyCalendar(string ID, Dictionary<int, DailyReward> RewardDays, int RepeatCount, DateTime StartDay,
        DateTime EndDay)
    {
        public bool HasEnd => EndDay != DateTime.MaxValue;
    }

    public readonly record struct DailyReward(int Day, string RewardID, bool UsePromoTreatment);

    /// <summary>Raised when there is a reward to collect.</summary>
    public event Action? OnNewLoginRewardAvailable;
    /// <summary>Raised when the player has collected a reward.</summary>
    public event Action? OnLoginRewardClaimed;

    public IReadOnlyList<DailyCalendar> DailyCalendars => m_dailyCalendars;
    public static DailyLoginCalendarsModel CalendarProgress => GameState.Instance.DailyCalendarsProgress;
    static DateTime Now => HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();

    public Task<bool> Initialise(GameSaveManager save)
    {
        InitCalendars();
        MainHubPendingActionsManager.Instance.RegisterPendingAction(MainHubActionType.DailyLoginCalendar, MainHubTryLaunchCalendar,
            removeOnInvoke: false);
        m_refreshTimer = REFRESH_TIME;
        // Keeps the calendar from opening in test scripts about other features.
        Driver.Add("no-stamps", "no-stamps DAYS", static words =>
            CalendarProgress.Rest(Now.AddDays(words.Number()).ToEpochTimestamp()));
        Driver.AddState("stamps", static () =>
            CalendarProgress.CalendarsProgress.ToDictionary(one => one.Key, one => one.Value.CollectedDay));
        Log.Info(LogID.BOOT, "Initialise DailyLogInCalendarManager finished");
        return Task.FromResult(true);
    }

    public DailyCalendar? GetDailyCalendar(string id) => m_dailyCalendars.Find(calendar => calendar.ID == id);

    /// <param name="newDay">Whether another day has begun since then.</param>
    public int GetLastClaimedDay(string calendarID, out bool newDay)
    {
        newDay = CalendarProgress.GetLastCollectedDateTime(calendarID).ToDateTime().Date < Now.Date;
        int last = CalendarProgress.GetLastLogInDayCollected(calendarID);
        if (last > 0) return last;
        CalendarProgress.SetCurrentProgress(calendarID, 0, 0);
        return 0;
    }

    public static bool IsCalendarActive(DailyCalendar calendar) =>
        !calendar.HasEnd && calendar.RepeatCount == Endless || calendar.StartDay < Now && Now < calendar.EndDay;

    /// <summary>Also reports newly available days to analytics.</summary>
    public bool HasAnyUnclaimedDays()
    {
        foreach (var calendar in m_dailyCalendars)
            if (IsCalendarActive(calendar) && CheckDayUnlockedQem(calendar)) return true;
        return false;
    }

    /// <summary>Returns false when the reward of today was already collected.</summary>
    public bool CheckDayUnlockedQem(DailyCalendar calendar)
    {
        int last = GetLastClaimedDay(calendar.ID, out bool newDay);
        if (newDay) DayUnlockedQem(calendar, last);
        return newDay;
    }

    /// <summary>Reports each day once.</summary>
    public static void DayUnlockedQem(DailyCalendar calendar, int lastClaimedDay)
    {
        int day = lastClaimedDay >= calendar.RewardDays.Count ? 1 : lastClaimedDay + 1;
        if (day == CalendarProgress.GetQemSeenDay(calendar.ID)) return;
        HxAnalytics.Progress.Reward.CalendarUnlocked(calendar.ID, day, "0");
        CalendarProgress.SetQemSeenDay(calendar.ID, day);
    }

    public bool MainHubTryLaunchCalendar()
    {
        if (!HxTutorialManager.Instance.IsFTUEComplete() || !HasAnyUnclaimedDays()) return false;
        MainHubPendingActionsManager.OpenPopup("DailyLogInPopup");
        return true;
    }

    public void RaiseRewardClaimed() => OnLoginRewardClaimed?.Invoke();

    protected override void OnUpdate()
    {
        if (!HxTimeKeeper.Exists) return;
        m_refreshTimer -= Clock.RealDelta;
        if (m_refreshTimer >= 0) return;
        if (HasAnyUnclaimedDays()) OnNewLoginRewardAvailable?.Invoke();
        m_refreshTimer = REFRESH_TIME;
    }

    /// <summary>Parses a list of days: "1|8|10-12" are five days.</summary>
    public static IEnumerable<int> DaysOf(string days)
    {
        foreach (string part in days.Split('|'))
        {
            int[] ends = [.. part.Split('-').Select(day => int.Parse(day, CultureInfo.InvariantCulture))];
            for (int day = ends[0]; day <= ends[^1]; day++) yield return day;
        }
    }

    /// <summary>Rows of the same calendar must be next to each other.</summary>
    void InitCalendars()
    {
        m_dailyCalendars.Clear();
        foreach (var row in BalancingManager.Get<LogInCalendarDefTable>().Rows)
        {
            if (m_dailyCalendars.Count == 0 || m_dailyCalendars[^1].ID != row.CalendarID)
                m_dailyCalendars.Add(new(row.CalendarID, [], row.NumRepeats,
                    row.StartDate == 0 ? DateTime.MinValue : DateTime.FromFileTimeUtc(row.StartDate),
                    row.EndDate == 0 ? DateTime.MaxValue : DateTime.FromFileTimeUtc(row.EndDate)));
            foreach (int day in DaysOf(row.RewardDays))
                m_dailyCalendars[^1].RewardDays[day] = new(day, row.RewardID, row.UsePromoTreatment);
        }
    }
}
