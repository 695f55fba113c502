using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The screen with the three available trials, which are replaced after some time.</summary>
sealed class TimeTrialSelectScreen : HxWindow
{
    readonly ASmartText m_timeRemainingText;
    readonly List<TimeTrialSelectCardUI> m_timeTrialCards = [];
    int m_lastTimerRefresh = int.MinValue;

    TimeTrialSelectScreen()
    {
        var timer = Ui.Label("");
        m_timeRemainingText = timer.Get<ASmartText>()!;
        Offer = new("Offer")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Right },
            Ui.Text(Words.Of("barrels.select.next"), TextSize.Small, colour: Palette.InkSoft), timer,
            IVIButtonController.Offer(Ui.IconButton("refresh", RefreshWithIVIOnClick, "Other courses")),
        };
        Cards = new("Cards")
        {
            new LayoutElement { Flexible = new(1, 1) }, new Row { Spacing = Gap.Base, Alignment = Align.Centre },
        };
        for (int i = 0; i < TimeTrialManager.TIME_TRIAL_COUNT; i++)
        {
            Cards.Add(TimeTrialSelectCardUI.Build(out var card));
            m_timeTrialCards.Add(card);
        }
        Cascade.Add(Cards, [.. m_timeTrialCards.Select(static card => card.Owner)]);
    }

    Box Offer { get; }
    Box Cards { get; }

    static TimeTrialsModel Model => GameState.Instance.TimeTrialsModel;
    static DateTime Now => HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
    static TimeSpan TimeLeft => Model.LastRollOverDate.AddMinutes(BalancingSettings.Instance.TimeTrial.CourseRolloverTime) - Now;

    [Scene("TimeTrialSelectScreen")]
    static void Build(Scene scene)
    {
        var screen = new TimeTrialSelectScreen { MenuFrameState = RaceFrame.AroundChoice };
        var advice = new Box("Yolet")
        {
            new Row { Spacing = Gap.Base, Alignment = Align.Centre }, YoletsFace.Build(),
            Ui.Text(Words.Of("trials.select.yolet"), colour: Palette.InkSoft),
        };
        scene.AddPage(screen, "game_modes.time_trials.title", Ui.Page([screen.Offer, screen.Cards, advice]));
    }

    public void RefreshWithIVIOnClick() => IVIManager.LaunchPopup(IVIReward.TimeTrialRefresh);

    public void RefreshUI()
    {
        var offered = TimeTrialManager.Instance.GetCurrentTimeTrials();
        // There are fewer trials than cards until three are unlocked.
        if (offered.Count > m_timeTrialCards.Count)
            Log.Error(LogID.UI, "TimeTrialSelectScreen cardUI count does not match available time trials count");
        for (int i = 0; i < m_timeTrialCards.Count; i++)
        {
            m_timeTrialCards[i].Owner.Active = i < offered.Count;
            if (i < offered.Count) m_timeTrialCards[i].Init(i, offered[i]);
        }
    }

    protected override SceneObject? FirstSelected => m_timeTrialCards[0].Owner;

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        WhileShown(() => TimeTrialManager.Instance.OnTimeTrialsRefreshed += RefreshUI, StopListening);
        if (Model.AvailableTimeTrials.Count == 0 || TimeLeft < TimeSpan.Zero) TimeTrialManager.Instance.RefreshAvailableTrials();
        else
        {
            var valid = TimeTrialManager.Instance.ValidateTimeTrials(Model.AvailableTimeTrials);
            if (!valid.SequenceEqual(Model.AvailableTimeTrials)) Model.AvailableTimeTrials.Replace(valid);
        }
        RefreshUI();
        RefreshTimer();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        RefreshUI();
    }

    protected override void OnUpdate() => RefreshTimer();
    protected override void OnLanguageChanged() => m_lastTimerRefresh = int.MinValue;

    void StopListening()
    {
        if (TimeTrialManager.Exists) TimeTrialManager.Instance.OnTimeTrialsRefreshed -= RefreshUI;
    }

    void RefreshTimer()
    {
        if (!HxTimeKeeper.Exists || Model.LastRollOverDate == default) return;
        // The cards are updated by an event.
        if (TimeLeft < TimeSpan.Zero) TimeTrialManager.Instance.RefreshAvailableTrials();
        int seconds = (int)TimeLeft.TotalSeconds;
        if (seconds == m_lastTimerRefresh) return;
        m_lastTimerRefresh = seconds;
        m_timeRemainingText.Text = Utils.GetTimeString(seconds, isRunningTimer: true, includeTimerIcon: true);
    }
}
