using Quorvik.Tutorial;

/// <summary>Words at the foot of the screen while the player does what they say; without a key they go.</summary>
sealed class ContextualNoteAction(string stringKey = "", bool showNote = true, bool showPimsySignature = true) : AInstantAction
{
    protected override void PerformInstant() => ToastsOverlay.Instance.ShowFTUEContextualNote(Words.Of(showNote ? stringKey : ""),
        showPimsySignature ? Words.Of("story.character.pimsy") : "");
}

/// <summary>Several notes, one after the other; ends with the last.</summary>
sealed class SequentialContextualNoteAction(params string[] stringKeys) : ATutorialAction
{
    public override Task Perform(CancellationToken stop) =>
        ToastsOverlay.Instance.ShowFTUESequentialContextualNotes([.. stringKeys.Select(key => Words.Of(key))], stop);
}

/// <summary>The line at the top of a ride that says what to do; without a key it goes.</summary>
sealed class SetMissionTextAction(string stringKey = "") : AInstantAction
{
    protected override void PerformInstant() => FTUEMissionTextUI.SetStringKey(stringKey);
}

/// <summary>Somebody talks; ends when he has finished.</summary>
/// <param name="conversationID">Without one, any conversation will do.</param>
/// <param name="launchConversation">Otherwise somebody else begins it.</param>
/// <param name="triggerToQueueAfterClose">Where the player goes from there.</param>
sealed class ConversationAction(string conversationID = "", bool launchConversation = true, string triggerToQueueAfterClose = "")
    : ATutorialAction
{
    public override Task Perform(CancellationToken stop)
    {
        var closed = Heard.Once<string>(on => ConversationPopup.OnConversationClosed += on,
            off => ConversationPopup.OnConversationClosed -= off, stop, id => conversationID.Length == 0 || id == conversationID);
        if (launchConversation) ConversationPopup.Launch(conversationID, triggerToQueueAfterClose);
        return closed;
    }
}

/// <summary>What Pimsy has written about something; ends when the player has put it away.</summary>
sealed class OnboardingSlidesAction(OnboardingSlides slides = OnboardingSlides.Scouting) : ATutorialAction
{
    public override Task Perform(CancellationToken stop)
    {
        var closed = Heard.Once(on => OnboardingSlidesPopup.OnOnboardingSlidesClosed += on,
            off => OnboardingSlidesPopup.OnOnboardingSlidesClosed -= off, stop);
        OnboardingSlidesPopup.Launch(slides);
        return closed;
    }
}

/// <summary>Asks whether the player wants reminders. It is the only question: they wait within the game, so the system has no say.</summary>
sealed class EnableNotificationsAction : ATutorialAction
{
    const string Context = "FTUE";

    public override async Task Perform(CancellationToken stop)
    {
        var answer = Heard.Once<bool>(on => EnableNotificationsPopup.OnEnableOptionChosen += on,
            off => EnableNotificationsPopup.OnEnableOptionChosen -= off, stop);
        EnableNotificationsPopup.Launch();
        HxAnalytics.CTAEvent.Popup.EnableNotifs(HxAnalytics.CountType.Impression, Context);
        bool areWanted = await answer;
        if (areWanted) HxAnalytics.CTAEvent.Popup.EnableNotifs(HxAnalytics.CountType.Click, Context);
        HxNotificationsManager.Instance.SetReminders(areWanted);
        if (areWanted) HxAnalytics.CTAEvent.Popup.EnableNotifs(HxAnalytics.CountType.Conversion, Context);
        Quorvik.TreeFlowManager.FlowManager.Instance.ReliableTrigger("Close");
    }
}

/// <summary>The film is over, or the player has seen enough of it.</summary>
sealed class IntroCutsceneAction : ATutorialAction
{
    public override Task Perform(CancellationToken stop) => Heard.Once(on => IntroCutsceneScreen.OnCutsceneFinishedOrSkipped += on,
        off => IntroCutsceneScreen.OnCutsceneFinishedOrSkipped -= off, stop);
}
