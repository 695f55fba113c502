using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The courses of the hour; others come when it is over.</summary>
sealed class BarrelRacingSelectScreen : HxWindow
{
    readonly BarrelRacingScrollGrid m_scrollGrid;
    readonly Box m_timerText = Ui.Label(""), m_communityLevel = Ui.Heading(Words.Of("race.rank.easy", 4), TextSize.Heading), m_offer,
        m_allCourses;
    readonly CommunityCard m_communityCard = new();

    BarrelRacingSelectScreen()
    {
        Courses = BarrelRacingScrollGrid.Build(out m_scrollGrid);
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

    [Scene("BarrelRacingSelectScreen")]
    static void Build(Scene scene)
    {
        var screen = new BarrelRacingSelectScreen { MenuFrameState = RaceFrame.AroundChoice };
        var rank = new Box("Rank")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left }, new LayoutElement { Flexible = new(1, -1) },
            Ui.Icon("rosette", 52), screen.m_communityLevel, Ui.IconButton("info", screen.OnRankInfoPressed, "About ranks"),
        };
        scene.AddPage(screen, "barrels.title", Ui.Page(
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
                GameModeNPCTutorialUI.Yolet(BarrelRacingManager.FTUE_COURSE_ONE_ID, BarrelRacingManager.FTUE_COURSE_TWO_ID,
                    BarrelRacingManager.FTUE_COURSE_THREE_ID, BarrelRacingManager.FTUE_FINAL_STEP_ID),
                Ui.Text(Words.Of("barrels.select.yolet"), colour: Palette.InkSoft),
            },
        ],
        screen.m_allCourses));
    }

    public void RefreshIVIPressed() => IVIManager.LaunchPopup(IVIReward.BarrelRacingRefresh);
    public void OnRankInfoPressed() => BarrelRacingRankInfoPopup.Launch();
    public void AllCoursesPressed() => Trigger("BarrelRacingSelectFromAllScreen");

    public void RefreshCourses()
    {
        m_scrollGrid.Init(BarrelRacingManager.Instance.GetCurrentAvailableCourses());
        RefreshUI();
    }

    public void RefreshUI()
    {
        m_offer.Active = m_allCourses.Active = BarrelRacingManager.Instance.IsBarrelRacingFTUECompleted();
        var (community, model) = (NPCCommunityManager.Instance, GameState.Instance.BarrelRacingModel);
        m_communityCard.Show(community.GetStyleEvent(GameMode.BarrelRacing), model.RewardsClaimed);
        m_communityCard.PointsCard.Show(GameMode.BarrelRacing, null, community.GetHorse(GameMode.BarrelRacing));
        m_communityLevel.Get<LocaliseSmartText>()!.SetText(BarrelRanks.OfSkill(model.SkillLevel));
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
        BarrelRacingManager.Instance.OnAvailableCoursesRefreshed += RefreshCourses;
        NPCCommunityManager.Instance.OnEventChanged += RefreshCourses;
    }

    void StopListening()
    {
        m_communityCard.PointsCard.Hide();
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
        if (NPCCommunityManager.Exists) NPCCommunityManager.Instance.OnEventChanged -= RefreshCourses;
        if (!BarrelRacingManager.Exists) return;
        BarrelRacingManager.Instance.TryResetFTUEState();
        BarrelRacingManager.Instance.OnAvailableCoursesRefreshed -= RefreshCourses;
    }

    bool RefreshTimerRelatedUI()
    {
        if (!HxTimeKeeper.Exists || !BarrelRacingManager.Exists) return false;
        if (BarrelRacingManager.Instance.GetTimeTillRollover() < 1) BarrelRacingManager.Instance.TryRefreshRaceIDs();
        RefreshTimerText();
        return true;
    }

    /// <summary>An event that ends before brings other courses, too.</summary>
    void RefreshTimerText()
    {
        long seconds = Math.Max(BarrelRacingManager.Instance.GetTimeTillRollover(), 0);
        long ofEvent = (long)NPCCommunityManager.Instance.GetTimeTillEventExpires().TotalSeconds;
        if (ofEvent > 0) seconds = Math.Min(seconds, ofEvent);
        m_timerText.Get<ASmartText>()!.Text = Utils.GetTimeString(seconds, isRunningTimer: true, includeTimerIcon: true);
    }
}
