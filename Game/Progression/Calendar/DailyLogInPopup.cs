using Quorvik.Core;
using Quorvik.TreeFlowManager;
using Quorvik.UI;
using static DailyLogInCalendarManager;

/// <summary>The popup with the login calendars. The back button can't close it before the reward of the day was collected.</summary>
sealed class DailyLogInPopup : HxWindow
{
    readonly Box m_selectorsContainer = new("Calendars") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre } };
    readonly SuperToggleGroup m_calendarsToggleGroup = new();
    readonly DailyCalendarProgressComposite m_calendarProgressComposite = new();
    readonly Box m_claim, m_close;
    readonly List<SceneObject> m_hideOnClaimReady = [], m_hideWhenClaimed = [];
    readonly List<DailyLogInCalendarSelector> m_calendarSelectors = [];
    readonly List<DailyCalendarDayState> m_calendarDayStates = [];
    DailyLogInCalendarSelector? m_currentSelector;
    int m_selectedCalendarIndex;

    DailyLogInPopup()
    {
        m_selectorsContainer.Add(m_calendarsToggleGroup);
        m_claim = Ui.MainButton(Words.Of("calendar.claim"), ClaimTodaysReward, "Claim", "stamp");
        m_close = Ui.MainButton(Words.Of("BUTTON_OK"), GoOn, "OK");
        var page = DailyCalendarProgressView.Build();
        page.Add(m_calendarProgressComposite);
        Box today = Ui.TextInTurn("calendar.today", colour: Palette.InkSoft),
            tomorrow = Ui.TextInTurn("calendar.tomorrow", colour: Palette.InkSoft);
        m_hideWhenClaimed.AddRange([m_claim, today]);
        m_hideOnClaimReady.AddRange([m_close, tomorrow]);
        Contents = [m_selectorsContainer, page, today, tomorrow];
    }

    SceneObject[] Contents { get; }
    static DailyLogInCalendarManager Calendars => DailyLogInCalendarManager.Instance;
    static DateTime Now => HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
    DailyCalendar? SelectedCalendar => m_currentSelector?.Calendar;

    [Scene("DailyLogInPopup")]
    static void Build(Scene scene)
    {
        var popup = new DailyLogInPopup
        {
            OnLoadStab = UiSounds.PageTurn, MenuFrameState = MenuFrameElements.BackButton | MenuFrameElements.SoftCurrency
                | MenuFrameElements.PremiumCurrency | MenuFrameElements.ScoutTokens,
        };
        scene.AddPopup(popup, Ui.Popup("calendar.title", popup.Contents, [popup.m_claim, popup.m_close], Ui.Wide));
    }

    /// <summary>
    /// Gives the reward and shows it; the day gets its stamp when the player returns. Further presses on the same day do nothing. When a
    /// calendar has no more rewards, only the visit is recorded.
    /// </summary>
    public void ClaimTodaysReward()
    {
        if (SelectedCalendar is not { } calendar) return;
        int day = Calendars.GetLastClaimedDay(calendar.ID, out bool newDay) + 1;
        if (!newDay) return;
        if (m_calendarDayStates.Find(one => one.Day == day) is { } state)
        {
            RewardManager.Instance.GiveReward(state.RewardID, showRewardsPopup: true);
            (state.Claimable, state.Claimed) = (false, true);
        }
        m_currentSelector!.ClearBadge();
        ShowClaimReady(false);
        CalendarProgress.SetCurrentProgress(calendar.ID, day, HxTimeKeeper.Instance.GetReliableTimeSinceEpoch());
        GameSaveManager.Instance.Save();
        HxAnalytics.Progress.Reward.CalendarClaimed(calendar.ID, day, "0");
        Calendars.RaiseRewardClaimed();
        ShowBackButton();
    }

    /// <summary>Called when the player selects one of the calendars.</summary>
    public void OnSelectCalendar(DailyLogInCalendarSelector selector)
    {
        m_currentSelector = selector;
        foreach (var one in m_calendarSelectors) one.SetSelected(one == selector);
        CheckPlayerProgress(selector.Calendar);
        m_calendarProgressComposite.Show(m_calendarDayStates);
    }

    public override void HandleCancelButton()
    {
        if (Calendars.HasAnyUnclaimedDays()) ShowQuitPopup().Forget();
        else Close();
    }

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        m_selectedCalendarIndex = 0;
        LoadActiveCalendars();
        SelectFirstClaimableCalendar();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        ShowBackButton();
        SelectFirstClaimableCalendar();
        Focus.Select(m_claim.IsActive ? m_claim : m_close);
    }

    /// <summary>Continues with the next calendar that has a reward, or closes the popup.</summary>
    void GoOn()
    {
        if (Calendars.HasAnyUnclaimedDays()) SelectFirstClaimableCalendar();
        if (m_claim.IsActive) Focus.Select(m_claim);
        else Close();
    }

    void LoadActiveCalendars()
    {
        foreach (var selector in m_calendarSelectors) selector.Owner.Destroy();
        m_calendarSelectors.Clear();
        m_currentSelector = null;
        foreach (var calendar in Calendars.DailyCalendars)
        {
            if (calendar.StartDay > Now || calendar.EndDay < Now) continue;
            var tab = DailyLogInCalendarSelector.Build(calendar, m_calendarsToggleGroup, OnSelectCalendar);
            m_selectorsContainer.Add(tab);
            m_calendarSelectors.Add(tab.Get<DailyLogInCalendarSelector>()!);
        }
        m_selectorsContainer.Active = m_calendarSelectors.Count > 1;
    }

    /// <summary>Keeps the current calendar when none has a reward.</summary>
    void SelectFirstClaimableCalendar()
    {
        int claimable = m_calendarSelectors.FindIndex(selector =>
        {
            Calendars.GetLastClaimedDay(selector.Calendar.ID, out bool newDay);
            return newDay;
        });
        if (claimable >= 0) m_selectedCalendarIndex = claimable;
        if (m_selectedCalendarIndex < m_calendarSelectors.Count) OnSelectCalendar(m_calendarSelectors[m_selectedCalendarIndex]);
        else ShowClaimReady(false);
    }

    /// <summary>
    /// Prepares the page with the next reward, or with the last one that was collected. A completed calendar starts again if it is
    /// repeated.
    /// </summary>
    void CheckPlayerProgress(DailyCalendar calendar)
    {
        int last = Calendars.GetLastClaimedDay(calendar.ID, out bool newDay), count = calendar.RewardDays.Count;
        int start = (newDay ? last : last - 1) / DAYS_TO_DISPLAY * DAYS_TO_DISPLAY;
        bool isUsedUp = false;
        if (start >= count)
        {
            int completed = CalendarProgress.GetCompletionCount(calendar.ID);
            if (newDay && (calendar.RepeatCount == Endless || completed < calendar.RepeatCount))
            {
                CalendarProgress.IncementCompletionCount(calendar.ID, resetProgress: true);
                last = start = 0;
            }
            else
            {
                if (completed == calendar.RepeatCount) CalendarProgress.IncementCompletionCount(calendar.ID, resetProgress: false);
                start = count - DAYS_TO_DISPLAY;
                isUsedUp = true;
            }
        }
        m_calendarDayStates.Clear();
        for (int i = start; i < start + DAYS_TO_DISPLAY; i++)
            m_calendarDayStates.Add(new()
            {
                CalendarID = calendar.ID, Day = i + 1, RewardID = calendar.RewardDays.GetValueOrDefault(i + 1).RewardID ?? "",
                Claimable = newDay && i == last, Claimed = i < last,
            });
        m_claim.Get<HxButton>()!.SetContent(new SuperButtonLocalisedText(isUsedUp ? "calendar.done" : "calendar.claim"));
        ShowClaimReady(newDay);
    }

    void ShowClaimReady(bool isReady)
    {
        m_hideOnClaimReady.SetActive(!isReady);
        m_hideWhenClaimed.SetActive(isReady);
    }

    void ShowBackButton() => MenuFrameOverlay.Instance?.ShowBackButton(!Calendars.HasAnyUnclaimedDays());
}
