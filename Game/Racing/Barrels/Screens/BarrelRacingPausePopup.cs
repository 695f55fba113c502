using Quorvik.TreeFlowManager;

/// <summary>The pause menu of a barrel race.</summary>
sealed class BarrelRacingPausePopup : HxWindow
{
    [Scene("BarrelRacingPausePopup")]
    static void Build(Scene scene)
    {
        var popup = new BarrelRacingPausePopup();
        scene.AddPopup(popup, RacePause.Card([new BarrelRaceComposite()],
            [BarrelCards.Picture(RacePause.PictureWidth), BarrelCards.Name()],
            [Ui.Button(Words.Of("barrels.pause.quit"), popup.QuitToMenu, "Quit", "leave")], popup.ReturnToGame));
    }

    [Tour("BarrelRacingPausePopup", From = "Game")]
    static object? InBaleWaltz() => BarrelRacingOverviewScreen.BaleWaltz();

    /// <summary>Does nothing when the race has just ended, because the result is about to appear.</summary>
    public static void Launch()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        if (GameplaySystemsManager.GetSystem<BarrelRacingToyManager>() is { CompletedCourse: true }) return;
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(true);
        FlowManager.Instance.Trigger("BarrelRacingPausePopup");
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
        GameplaySystemsManager.GetSystem<BarrelRacingToyManager>()?.QuitBarrelRacing();
        BarrelRacingManager.Instance.TryResetFTUEState();
        Close();
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        HxDeepLinkManager.Instance.PerformDeepLink("BarrelRacingSelectScreen");
    }

    public override void HandleCancelButton() => ReturnToGame();

    protected override async Task OnShow(FlowContext context)
    {
        Owner.GetBelow<BarrelRaceComposite>()!.Show(BarrelRacingManager.Instance.CurrentCourseData);
        WhileShown(() => BarrelRacingManager.Instance.OnBarrelRaceRestarted += Close, StopListening);
        await base.OnShow(context);
    }

    void StopListening()
    {
        if (BarrelRacingManager.Exists) BarrelRacingManager.Instance.OnBarrelRaceRestarted -= Close;
    }
}
