using Hx.Notifications;
using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;

/// <summary>Shows an instruction at the lower edge of the screen; an empty key hides it.</summary>
sealed class ContextualNoteAction(string stringKey = "", bool showNote = true, bool showPimsySignature = true) : AInstantAction
{
    protected override void PerformInstant() => ToastsOverlay.Instance.ShowFTUEContextualNote(Words.Of(showNote ? stringKey : ""),
        showPimsySignature ? Words.Of("story.character.pimsy") : "");
}

/// <summary>Shows several instructions one after the other; ends with the last one.</summary>
sealed class SequentialContextualNoteAction(params string[] stringKeys) : ATutorialAction
{
    public override Task Perform(CancellationToken stop) =>
        ToastsOverlay.Instance.ShowFTUESequentialContextualNotes([.. stringKeys.Select(key => Words.Of(key))], stop);
}

/// <summary>Sets the instruction at the top of the HUD; an empty key hides it.</summary>
sealed class SetMissionTextAction(string stringKey = "") : AInstantAction
{
    protected override void PerformInstant() => FTUEMissionTextUI.SetStringKey(stringKey);
}

/// <summary>Waits until a conversation has ended.</summary>
/// <param name="conversationID">Empty for any conversation.</param>
/// <param name="launchConversation">Whether to start the conversation; otherwise something else does.</param>
/// <param name="triggerToQueueAfterClose">The flow trigger for the next screen.</param>
sealed class ConversationAction(string conversationID = "", bool launchConversation = true, string triggerToQueueAfterClose = "")
    : ATutorialAction
{
    /// <summary>Starts the conversation; by default on the current screen.</summary>
    public Action<string>? Start { get; init; }

    public override async Task Perform(CancellationToken stop)
    {
        var closed = EventWait.Once<string>(on => ConversationPopup.OnConversationClosed += on,
            off => ConversationPopup.OnConversationClosed -= off, stop, id => conversationID.Length == 0 || id == conversationID);
        if (launchConversation)
        {
            await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, stop);
            if (Start != null) Start(conversationID);
            else ConversationPopup.Launch(conversationID, triggerToQueueAfterClose);
        }
        await closed;
    }
}

/// <summary>Shows an explanation and waits until the player closes it.</summary>
sealed class OnboardingSlidesAction(OnboardingSlides slides = OnboardingSlides.Scouting) : ATutorialAction
{
    public override Task Perform(CancellationToken stop)
    {
        var closed = EventWait.Once(on => OnboardingSlidesPopup.OnOnboardingSlidesClosed += on,
            off => OnboardingSlidesPopup.OnOnboardingSlidesClosed -= off, stop);
        OnboardingSlidesPopup.Launch(slides);
        return closed;
    }
}

/// <summary>
/// Asks whether the player wants reminders. The system isn't asked as well, because reminders are only shown within the game. After a no,
/// the question comes once more at a later start.
/// </summary>
sealed class EnableNotificationsAction : ATutorialAction
{
    const string Context = "FTUE";

    public override async Task Perform(CancellationToken stop)
    {
        var answer = EventWait.Once<bool>(on => EnableNotificationsPopup.OnEnableOptionChosen += on,
            off => EnableNotificationsPopup.OnEnableOptionChosen -= off, stop);
        EnableNotificationsPopup.Launch();
        HxAnalytics.CTAEvent.Popup.EnableNotifs(HxAnalytics.CountType.Impression, Context);
        if (await answer)
        {
            HxAnalytics.CTAEvent.Popup.EnableNotifs(HxAnalytics.CountType.Click, Context);
            HxNotificationsManager.Instance.SetReminders(true);
            HxAnalytics.CTAEvent.Popup.EnableNotifs(HxAnalytics.CountType.Conversion, Context);
        }
        Quorvik.TreeFlowManager.FlowManager.Instance.ReliableTrigger("Close");
    }
}

/// <summary>Waits until the film has ended or was skipped.</summary>
sealed class IntroCutsceneAction : ATutorialAction
{
    public override Task Perform(CancellationToken stop) => EventWait.Once(on => IntroCutsceneScreen.OnCutsceneFinishedOrSkipped += on,
        off => IntroCutsceneScreen.OnCutsceneFinishedOrSkipped -= off, stop);
}
