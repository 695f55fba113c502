using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The courses of the hour; others come when it is over.</summary>
sealed class FlagChaseSelectScreen : HxWindow
{
    readonly FlagChaseScrollGrid m_scrollGrid;
    readonly Box m_timerText = Ui.Label(""), m_communityLevel = Ui.Heading(Words.Of("flags.rank.easy"), TextSize.Heading), m_offer,
        m_allCourses;
    readonly CommunityCard m_communityCard = new();

    FlagChaseSelectScreen()
    {
        Courses = FlagChaseScrollGrid.Build(out m_scrollGrid);
        Courses.Add(new LayoutElement { Flexible = new(1, 1) });
        m_offer = new("Offer")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Right },
            Ui.Text(Words.Of("barrels.select.next"), TextSize.Small, colour: Palette.InkSoft), m_timerText,
            IVIButtonController.Offer(Ui.IconButton("refresh", RefreshIVIPressed, "Other courses")),
        };
        m_allCourses = Ui.Button(Words.Of("barrels.select.all"), AllCoursesPressed, "All courses", "map");
    }

    Box Courses { get; }

    [Scene("FlagChaseSelectScreen")]
    static void Build(Scene scene)
    {
        var screen = new FlagChaseSelectScreen { MenuFrameState = RaceFrame.AroundChoice };
        var rank = new Box("Rank")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left }, new LayoutElement { Flexible = new(1, -1) },
            Ui.Icon("rosette", 52), screen.m_communityLevel, Ui.IconButton("info", screen.OnRankInfoPressed, "About ranks"),
        };
        scene.AddPage(screen, "modes.flags", Ui.Page(
        [
            new Box("Head") { new Row { Spacing = Gap.Base, Alignment = Align.Left }, rank, screen.m_offer },
            new Box("Choice")
            {
                new LayoutElement { Flexible = new(1, 1) }, new Row { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Height },
                screen.Courses, screen.m_communityCard.Card,
            },
            new Box("Yolet")
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre },
                GameModeNPCTutorialUI.Yolet(FlagChaseManager.FTUE_RACE_ONE_ID, FlagChaseManager.FTUE_RACE_TWO_ID,
                    FlagChaseManager.FTUE_RACE_THREE_ID, FlagChaseManager.FTUE_FINAL_STEP_ID),
                Ui.Text(Words.Of("flags.select.yolet"), colour: Palette.InkSoft),
            },
        ],
        screen.m_allCourses));
    }

    public void RefreshIVIPressed() => IVIManager.LaunchPopup(IVIReward.FlagChaseRefresh);
    public void OnRankInfoPressed() => FlagChaseRankInfoPopup.Launch();
    public void AllCoursesPressed() => Trigger("FlagChaseSelectFromAllScreen");

    public void RefreshCourses()
    {
        m_scrollGrid.Init(FlagChaseManager.Instance.GetCurrentAvailableCourses());
        RefreshUI();
    }

    public void RefreshUI()
    {
        m_offer.Active = m_allCourses.Active = FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
        var (community, model) = (NPCCommunityManager.Instance, GameState.Instance.FlagChasesModel);
        m_communityCard.Show(community.GetStyleEvent(GameMode.FlagChase), model.RewardsClaimed);
        m_communityCard.PointsCard.Show(GameMode.FlagChase, null, community.GetHorse(GameMode.FlagChase));
        m_communityLevel.Get<LocaliseSmartText>()!.SetText(FlagRanks.OfSkill(model.SkillLevel));
    }

    protected override SceneObject? FirstSelected => Ui.FirstChoice(Courses);

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        WhileShown(Listen, StopListening);
        RefreshCourses();
        RefreshTimerText();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        RefreshUI();
        if (Focus.Selected) return;
        // The cards are laid out within a frame.
        await Loop.NextFrame(DestroyToken);
        Focus.Select(FirstSelected);
    }

    void Listen()
    {
        TimerManager.Instance.RegisterTimer(this, RefreshTimerRelatedUI);
        FlagChaseManager.Instance.OnAvailableCoursesRefreshed += RefreshCourses;
        if (FlagChaseManager.Instance.IsFlagChaseFTUECompleted()) NPCCommunityManager.Instance.OnEventChanged += RefreshCourses;
    }

    void StopListening()
    {
        m_communityCard.PointsCard.Hide();
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
        if (NPCCommunityManager.Exists) NPCCommunityManager.Instance.OnEventChanged -= RefreshCourses;
        if (!FlagChaseManager.Exists) return;
        FlagChaseManager.Instance.TryResetFTUEState();
        FlagChaseManager.Instance.OnAvailableCoursesRefreshed -= RefreshCourses;
    }

    bool RefreshTimerRelatedUI()
    {
        if (!HxTimeKeeper.Exists || !FlagChaseManager.Exists) return false;
        if (FlagChaseManager.Instance.GetTimeTillRollover() < 1) FlagChaseManager.Instance.TryRefreshRaceIDs();
        RefreshTimerText();
        return true;
    }

    /// <summary>An event that ends before brings other courses, too.</summary>
    void RefreshTimerText()
    {
        long seconds = Math.Max(FlagChaseManager.Instance.GetTimeTillRollover(), 0);
        long ofEvent = (long)NPCCommunityManager.Instance.GetTimeTillEventExpires().TotalSeconds;
        if (ofEvent > 0) seconds = Math.Min(seconds, ofEvent);
        m_timerText.Get<ASmartText>()!.Text = Utils.GetTimeString(seconds, isRunningTimer: true, includeTimerIcon: true);
    }
}
