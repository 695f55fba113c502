using Quorvik.Tutorial;

/// <summary>Skips the first hour.</summary>
partial class HxTutorialManager
{
    /// <summary>When ftueOnly is false, all later tutorials are skipped as well.</summary>
    public static void CheatSkipFTUE(bool ftueOnly)
    {
        SendFunnelEvent(HxFunnelSteps.FunnelSteps.Conversation_Outro, "");
        if (ftueOnly) Instance.CompleteFirstHour();
        else TutorialManager.Instance.Skip();
        if (TutorialViewController.Exists) TutorialViewController.Instance.HideAll();
        if (MenuFrameOverlay.Instance is { } frame) (frame.FrameStateOverride, frame.HeaderOverrideStringKey) = (null, "");
        var horses = PlayerHorseManager.Instance;
        if (horses.GetOwnedHorses().Count == 0)
        {
            horses.AddCustomHorse(BalancingSettings.Instance.StartingValues.StartingHorseIDs[0], null);
            horses.SetFirstValidHorseToCurrentRidingHorse();
        }
        UseRegularBootLoadingUI();
    }

    void CompleteFirstHour()
    {
        foreach (var tutorial in TutorialDataList)
        {
            TutorialManager.Instance.MarkAndSaveCompleted(tutorial.TutorialId);
            if (tutorial.TutorialId == LastFTUETutorialID) break;
        }
        // A running tutorial must be interrupted, because its next steps would stop the horse and lock menus that nothing would release.
        if (TutorialManager.Instance.ActiveTutorial is { } running && IsTutorialCompleted(running)) TutorialManager.Instance.CancelActive();
    }
}
