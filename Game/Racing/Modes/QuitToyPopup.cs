using Quorvik.TreeFlowManager;

/// <summary>Asks for confirmation before the player leaves a time trial early.</summary>
sealed class QuitToyPopup : HxWindow
{
    [Scene("QuitToyPopup")]
    static void Build(Scene scene)
    {
        var popup = new QuitToyPopup();
        scene.AddPopup(popup, Ui.Popup("race.quit.title", [Ui.Icon("stopwatch", 110), Ui.Text(Words.Of("race.quit.body"))],
            [Ui.Button(Words.Of("race.quit.quit"), popup.QuitToMenu, "Quit", "leave"),
                Ui.MainButton(Words.Of("race.quit.ride_on"), popup.ReturnToGame, "Ride on", "horseshoe")]));
    }

    public static void Launch() => FlowManager.Instance.Trigger("QuitToyPopup");

    public void ReturnToGame()
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(false);
        Close();
    }

    public void QuitToMenu()
    {
        GameplaySystemsManager.GetSystem<TimeTrialToyManager>()?.QuitTimeTrial();
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        Close();
        HxDeepLinkManager.Instance.PerformDeepLink("TimeTrialSelectScreen");
    }

    public override void HandleCancelButton() => ReturnToGame();
}
