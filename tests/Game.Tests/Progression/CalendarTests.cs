using Quorvik.TreeFlowManager;

/// <summary>Tests the calendar with a reward for each day on which the player starts the game.</summary>
public class CalendarTests
{
    const string Valley = "calendar_valley", Harvest = "calendar_harvest";

    static DailyLogInCalendarManager Calendars => DailyLogInCalendarManager.Instance;
    static DailyLoginCalendarsModel Stamps => GameState.Instance.DailyCalendarsProgress;

    [Theory]
    // Just before midnight there is a new reward, just after it as well; then none until the next midnight.
    [InlineData("2027-06-14 23:55", 10, 6, true)]
    [InlineData("2027-06-15 00:01", 60, 6, false)]
    // After three days without a visit, the next reward follows.
    [InlineData("2027-06-14 09:00", 3 * 24 * 60, 6, true)]
    public void Calendar_days_begin_at_midnight_and_none_is_lost(string date, int minutes, int last, bool isNew)
    {
        using var game = new TestGame(PracticeGame.AddShares, date, hasCalendar: true);
        Assert.False(Calendars.HasAnyUnclaimedDays());
        TestGame.Skip(TimeSpan.FromMinutes(minutes));
        Assert.Equal(last, Calendars.GetLastClaimedDay(Valley, out bool newDay));
        Assert.Equal((isNew, isNew), (newDay, Calendars.HasAnyUnclaimedDays()));
    }

    [Fact]
    public void A_calendar_reward_is_given_once_and_a_full_calendar_starts_again()
    {
        using var game = OpenFullCalendar();
        Assert.Equal((0, 1), (Stamps.GetLastLogInDayCollected(Valley), Stamps.GetCompletionCount(Valley)));
        int coins = Inventory.Instance.GetCurrency(CurrencyType.Soft);
        var popup = (DailyLogInPopup)HxWindow.Focused!;
        popup.ClaimTodaysReward();
        popup.ClaimTodaysReward();
        Assert.False(GenericMessagePopup.Instance.PopupIsBusy);
        Assert.Equal((1, coins + 200), (Stamps.GetLastLogInDayCollected(Valley), Inventory.Instance.GetCurrency(CurrencyType.Soft)));
        // A press on Escape at once doesn't hide the reward.
        BackButton.Press();
        TestGame.Reach("GenericRewardsPopup");
        HxWindow.Focused!.Close();
        TestGame.Reach("DailyLogInPopup");
        // Nothing is left to collect now.
        popup.HandleCancelButton();
        TestGame.Reach("MainHubScreen");
    }

    [Fact]
    public void The_days_before_today_show_their_stamps()
    {
        using var game = new TestGame(state =>
        {
            PracticeGame.AddShares(state);
            state.DailyCalendarsProgress.SetCurrentProgress(Valley, 3, 0);
        }, hasCalendar: true, reach: "DailyLogInPopup");
        var images = new List<Image>();
        Scenes.FindAll(images);
        Assert.Equal(3, images.Count(static image => image.Owner.Name == "Stamp" && (image.Owner.Get<CanvasGroup>()?.Alpha ?? 1) == 1));
    }

    static TestGame OpenFullCalendar()
    {
        var game = new TestGame(state =>
        {
            PracticeGame.AddShares(state);
            state.DailyCalendarsProgress.SetCurrentProgress(Valley, 28, 0);
        }, hasCalendar: true, reach: "DailyLogInPopup");
        TestGame.Until(() => HxWindow.Focused is DailyLogInPopup && !FlowManager.Instance.IsTransitioning);
        return game;
    }

    [Fact]
    public void Going_back_before_the_reward_only_asks_whether_to_leave_the_game()
    {
        using var game = OpenFullCalendar();
        ((DailyLogInPopup)HxWindow.Focused!).HandleCancelButton();
        App.Frame(60);
        Assert.True(GenericMessagePopup.Instance.PopupIsBusy);
        Assert.IsType<DailyLogInPopup>(HxWindow.Focused);
        Assert.True(Calendars.HasAnyUnclaimedDays());
    }

    [Fact]
    public void A_full_calendar_that_does_not_repeat_only_counts_the_day()
    {
        using var game = new TestGame(state =>
        {
            PracticeGame.AddShares(state);
            state.DailyCalendarsProgress.SetCurrentProgress(Harvest, 7, 0);
        }, "2027-09-25 09:00", hasCalendar: true, reach: "DailyLogInPopup");
        TestGame.Until(() => HxWindow.Focused is DailyLogInPopup && !FlowManager.Instance.IsTransitioning);
        int coins = Inventory.Instance.GetCurrency(CurrencyType.Soft);
        ((DailyLogInPopup)HxWindow.Focused!).ClaimTodaysReward();
        Assert.Equal((8, 1), (Stamps.GetLastLogInDayCollected(Harvest), Stamps.GetCompletionCount(Harvest)));
        Assert.Equal(coins, Inventory.Instance.GetCurrency(CurrencyType.Soft));
        Assert.False(Calendars.HasAnyUnclaimedDays());
    }

    [Theory]
    [InlineData("2027-09-20 23:59", false)]
    [InlineData("2027-09-21 00:00", true)]
    [InlineData("2027-09-28 00:00", false)]
    public void A_calendar_with_dates_is_only_active_between_them(string date, bool isActive)
    {
        using var game = new TestGame(PracticeGame.AddShares, date);
        Assert.Equal(isActive, DailyLogInCalendarManager.IsCalendarActive(Calendars.GetDailyCalendar(Harvest)!));
    }
}
