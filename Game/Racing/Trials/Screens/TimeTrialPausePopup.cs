using Quorvik.TreeFlowManager;

/// <summary>The pause menu of a time trial.</summary>
sealed class TimeTrialPausePopup : HxWindow
{
    readonly TimeTrialDataComposite m_timeTrialDataComposite = new();
    readonly NPCChallengerDataComposite m_npcChallengerDataComposite = new();
    readonly Box m_retryButton;

    TimeTrialPausePopup() => m_retryButton = Ui.Button(Words.Of("barrels.result.again"), TimeTrialRetryPopup.Launch, "Again", "refresh");

    static TimeTrialToyManager? Trial => GameplaySystemsManager.GetSystem<TimeTrialToyManager>();

    [Scene("TimeTrialPausePopup")]
    static void Build(Scene scene)
    {
        var popup = new TimeTrialPausePopup();
        scene.AddPopup(popup, RacePause.Card([popup.m_timeTrialDataComposite, popup.m_npcChallengerDataComposite],
            [TrialCards.Picture(RacePause.PictureWidth), TrialCards.Name(), NPCChallengerUIToggler.Promise()],
            [Ui.Button(Words.Of("trials.pause.quit"), popup.QuitToMenu, "Quit", "leave"), popup.m_retryButton], popup.ReturnToGame));
    }

    [Tour("TimeTrialPausePopup", From = "Game")]
    static object? InLarkDash()
    {
        TimeTrialOverviewScreen.LarkDash();
        return null;
    }

    /// <summary>
    /// Does nothing when the run has just ended, because the result is about to appear, or when the question about leaving has just
    /// opened.
    /// </summary>
    public static void Launch()
    {
        if (FlowManager.Instance.IsTransitioning || Trial is { IsOver: true } || HxWindow.Focused is not GameScreen) return;
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(true);
        FlowManager.Instance.Trigger("TimeTrialPausePopup");
    }

    public void ReturnToGame()
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(false);
        Close();
    }

    /// <summary>The player gets no reward and loses the energy for the start.</summary>
    public void QuitToMenu()
    {
        if (!FlowManager.Instance.IsTransitioning) TimeTrialManager.Instance.ExitTimeTrial();
    }

    public override void HandleCancelButton() => ReturnToGame();

    protected override async Task OnShow(FlowContext context)
    {
        m_timeTrialDataComposite.Show(TimeTrialManager.Instance.CurrentTrialDef);
        m_npcChallengerDataComposite.Show(TimeTrialManager.Instance.Challenge);
        m_retryButton.Active = Trial is { TrialRunning: true };
        m_retryButton.Get<HxButton>()!.Interactable = TimeTrialManager.Instance.RetriesRemaining > 0;
        if (Trial is { } trial) WhileShown(() => trial.OnTimeTrialRestarted += Close, () => trial.OnTimeTrialRestarted -= Close);
        await base.OnShow(context);
    }
}
