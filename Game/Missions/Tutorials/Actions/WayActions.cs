using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;

/// <summary>Sends a flow trigger to open another screen.</summary>
sealed class FlowTriggerAction(string trigger = "", bool showLoadingScreen = false) : AInstantAction
{
    /// <summary>The trigger has the name of the screen.</summary>
    public FlowTriggerAction(TutorialHxWindow window, bool showLoadingScreen = false) : this(window.ToString(), showLoadingScreen) { }

    protected override void PerformInstant()
    {
        if (trigger is "" or nameof(TutorialHxWindow.None)) Log.Error(LogID.FTUE, "FlowTriggerAction has no trigger");
        else FlowManager.Instance.ReliableTrigger(trigger, showLoadingScreen,
            showLoadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);
    }
}

/// <summary>Names the place to which the player goes on the next loading screen.</summary>
sealed class AnnouncePlaceAction(string placeKey) : AInstantAction
{
    protected override void PerformInstant() => TransitionLoadingScreen.Announce(placeKey);
}

/// <summary>Starts a free ride or the selected time trial. This game doesn't use it.</summary>
sealed class EnterGameAction(GameMode gameMode = GameMode.Befriending) : AInstantAction
{
    protected override void PerformInstant()
    {
        IGameModeContext? mode = gameMode switch
        {
            GameMode.TimeTrials => new TimeTrialGameModeContext(),
            GameMode.Befriending => new BefriendingGameModeContext(),
            _ => null,
        };
        if (mode != null) LevelLoadingManager.Instance.EnterGame(mode, validateAndFixCurrentRidingHorse: true);
        else Log.Error(LogID.FTUE, "EnterGaemAction unhandled GameMode: {0}", gameMode);
    }
}

/// <summary>Opens the wardrobe with the player's clothes. This game doesn't use it.</summary>
sealed class GoToAvatarWardrobeAction : AInstantAction
{
    protected override void PerformInstant() => EquipCosmeticsScreen.Launch(ASelectCosmeticsScreen.EquipMode.Avatar);
}

/// <summary>Scrolls the list of game modes to one of them. This game doesn't use it.</summary>
sealed class GameModeScreenFocusAction(GameModesScreen.GameModeMenuOptions menuOption = GameModesScreen.GameModeMenuOptions.None)
    : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        if (GameModesScreen.Instance is { } modes) await modes.FocusOnGameMode(menuOption).WaitAsync(stop);
        else Log.Error(LogID.FTUE, "GameModesScreen Instance is null when trying to Focus a GameMode");
    }
}

/// <summary>Waits until a ride has started. This game doesn't use it.</summary>
sealed class WaitForGameplayStartedAction : ATutorialAction
{
    public override Task Perform(CancellationToken stop) =>
        EventWait.Once(on => GameManager.OnGameplayStart += on, off => GameManager.OnGameplayStart -= off, stop);
}

/// <summary>From the next start on, the loading screen for returning players is used.</summary>
sealed class SetUseRegularBootLoadingUIAction : AInstantAction
{
    protected override void PerformInstant() => HxTutorialManager.UseRegularBootLoadingUI();
}

/// <summary>Adds a point of interest to the valley, with a conversation or a clue.</summary>
sealed class EnableMissionPOIAction(string poiID, PointOfInterest.POIType poiType = PointOfInterest.POIType.Goto,
    EnableMissionPOIAction.POIType type = EnableMissionPOIAction.POIType.Conversation, string conversationID = "",
    ConversationCharacter conversationCharacter = ConversationCharacter.Zephine, string clueTitle = "", string clueDesc = "",
    string clueImage = "") : AInstantAction
{
    public enum POIType { Conversation, Clue }

    protected override void PerformInstant()
    {
        bool isClue = type == POIType.Clue;
        PointOfInterestManager.Instance.AddMissionPOIData(new(null, null, poiID, poiType, isClue ? "" : conversationID,
            isClue ? ConversationCharacter.None : conversationCharacter, isClue ? clueTitle : "", isClue ? clueDesc : "",
            isClue ? clueImage : "", CluePopup.PopupTheme.Story, StoryPOIAudioParameter.General));
    }
}

/// <summary>Removes the point of interest.</summary>
sealed class DisableMissionPOIAction(string poiID) : AInstantAction
{
    protected override void PerformInstant() => PointOfInterestManager.Instance.RemoveMissionPOIData(poiID);
}
