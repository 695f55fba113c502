using Quorvik.Tutorial;

/// <summary>The first hour at once.</summary>
partial class HxTutorialManager
{
    /// <summary>With false, all later lessons are over, too.</summary>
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
        // It would go on to stop the horse and to close the menus, and nobody would come to open them again.
        if (TutorialManager.Instance.ActiveTutorial is { } running && IsTutorialCompleted(running)) TutorialManager.Instance.BreakOff();
    }
}
