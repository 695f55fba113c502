using Quorvik.TreeFlowManager;

/// <summary>The pause menu of a flag chase, which also shows the whole course.</summary>
sealed class FlagChasePausePopup : HxWindow
{
    const float BarWidth = 620;

    readonly FlagChaseComposite m_flagChaseComposite = new();
    readonly Box m_retryButton, m_way, m_posts;
    readonly FlagChaseCourseProgressBar m_progressBar;
    readonly FlagChaseCheckpointCountUI m_counter;

    FlagChasePausePopup()
    {
        m_retryButton = Ui.Button(Words.Of("barrels.result.again"), RetryRace, "Again", "refresh");
        m_way = FlagChaseCourseProgressBar.Build(BarWidth, out m_progressBar);
        m_posts = FlagChaseCheckpointCountUI.Build(out m_counter);
    }

    static FlagChaseToyManager? Race => GameplaySystemsManager.GetSystem<FlagChaseToyManager>();

    [Scene("FlagChasePausePopup")]
    static void Build(Scene scene)
    {
        var popup = new FlagChasePausePopup();
        scene.AddPopup(popup, RacePause.Card([popup.m_flagChaseComposite],
            [FlagCards.Picture(RacePause.PictureWidth), FlagCards.Name(), popup.m_way, popup.m_posts],
            [Ui.Button(Words.Of("barrels.pause.quit"), popup.QuitToMenu, "Quit", "leave"), popup.m_retryButton], popup.ReturnToGame));
    }

    [Tour("FlagChasePausePopup", From = "Game")]
    static object? InMilkRun() => FlagChaseOverviewScreen.MilkRun();

    /// <summary>Does nothing when the race has just ended, because the result is about to appear.</summary>
    public static void Launch()
    {
        if (FlowManager.Instance.IsTransitioning || Race is { IsOver: true }) return;
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(true);
        FlowManager.Instance.Trigger("FlagChasePausePopup");
    }

    public void ReturnToGame()
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(false);
        Close();
    }

    /// <summary>The player gets no reward and loses the energy for the start.</summary>
    public void QuitToMenu()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        Race?.Quit();
        FlagChaseManager.Instance.ExitFlagChase();
    }

    /// <summary>Only tutorial races can be restarted for free.</summary>
    public static void RetryRace()
    {
        if (!FlowManager.Instance.IsTransitioning) FlagChaseManager.Instance.RetryCurrentRace(requiresEnergy: false);
    }

    public override void HandleCancelButton() => ReturnToGame();

    protected override async Task OnShow(FlowContext context)
    {
        m_retryButton.Active = !FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
        m_flagChaseComposite.Show(FlagChaseManager.Instance.CurrentCourseData);
        m_way.Active = m_posts.Active = Race?.CurrentRaceCourse != null;
        if (Race is { CurrentRaceCourse: { } course } race)
        {
            m_progressBar.Initialize(course, race.PlayerRaceAgent);
            m_counter.Setup(race);
            m_counter.UpdateCounter();
        }
        await base.OnShow(context);
    }

    protected override async Task OnHide(FlowContext context)
    {
        await base.OnHide(context);
        m_progressBar.Clear();
        m_counter.Setup(null);
    }
}
