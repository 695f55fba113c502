using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using static NPCChallenger;

/// <summary>Leads from a challenger to the race and back.</summary>
sealed partial class NPCChallengerManager
{
    /// <summary>Returns null and logs an error when the event doesn't exist.</summary>
    public T? GetEventDef<T>(GameMode mode, string eventID) where T : class
    {
        object? found = mode switch
        {
            GameMode.TimeTrials => BalancingManager.Get<TimeTrialTable>().Get(eventID),
            GameMode.FlagChase => BalancingManager.Get<FlagChaseTable>().GetHighestRace(eventID,
                (Difficulties)GameState.Instance.FlagChasesModel.SkillLevel),
            GameMode.StyleEvent => BalancingManager.Get<DressUpCompDefTable>().Get(eventID),
            GameMode.BarrelRacing => BalancingManager.Get<BarrelRacesTable>().Get(eventID),
            _ => null,
        };
        if (found is T def) return def;
        Log.Error(LogID.NPC_CHALLENGERS, "Can not Get Event Def for {0} id {1}", mode, eventID);
        return null;
    }

    /// <summary>Accepts a challenge: selects its event and opens the screen.</summary>
    /// <returns>False when the event doesn't exist any more; then nothing has changed.</returns>
    public bool PerformGameModeDeepLink(NPCChallengerData challenger)
    {
        if (!ChooseEvent(challenger) || GetChainTriggers(challenger.GameMode) is not { } chain) return false;
        m_currentChallenger = challenger;
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        HxDeepLinkManager.Instance.PerformDeepLinkChain(chain);
        return true;
    }

    /// <summary>When the player leaves the screen of an accepted challenge, the ride continues at the challenger.</summary>
    public void TrySetBackOverride(GameMode mode, string eventID)
    {
        if (IsCurrentChallenge(mode, eventID)) MenuFrameOverlay.Instance?.SetLeaveScreenTriggerOverride(LeaveScreenOverride);
    }

    public void ClearBackOverride(GameMode mode, string eventID)
    {
        if (IsCurrentChallenge(mode, eventID)) MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
    }

    /// <summary>Only the back button ends the challenge; other buttons of the frame don't.</summary>
    public bool LeaveScreenOverride(string trigger)
    {
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
        if (trigger != "Close") return false;
        ClearCurrentChallenger();
        RideOut();
        return true;
    }

    /// <summary>Starts a ride at the place of the challenger.</summary>
    public async Task ReturnToGame()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        RideOut();
        ClearCurrentChallenger();
    }

    static void RideOut() =>
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);

    bool ChooseEvent(NPCChallengerData challenger)
    {
        var (mode, id) = (challenger.GameMode, challenger.EventID);
        var tags = challenger.EventData is { } list ? BalancingManager.Get<TagListTable>().Get(list) : null;
        switch (mode)
        {
            case GameMode.TimeTrials when GetEventDef<TimeTrialDef>(mode, id) is { } trial:
                TimeTrialManager.Instance.CurrentTrialDef = trial;
                return true;
            case GameMode.FlagChase when GetEventDef<FlagChaseRaceDef>(mode, id) is { } race:
                FlagChaseManager.Instance.SetCurrentRace(new(race, tags), validate: false);
                return true;
            case GameMode.StyleEvent when GetEventDef<DressUpCompDef>(mode, id) is { } comp:
                DressUpCompManager.Instance.OnBeginEvent(comp, isSubComp: false);
                return true;
            case GameMode.BarrelRacing when GetEventDef<BarrelRaceDef>(mode, id) is { } race:
                BarrelRacingManager.Instance.SetCurrentRace(new(race, tags), validate: false);
                return true;
            default: return false;
        }
    }

    static TriggerCommand[]? GetChainTriggers(GameMode mode) => mode switch
    {
        GameMode.TimeTrials => Chain("TimeTrialSelectScreen", "TimeTrialOverviewScreen", new TimeTrialOverviewScreen.ContextData(-1)),
        GameMode.FlagChase => Chain("FlagChaseSelectScreen", "FlagChaseOverviewScreen"),
        GameMode.StyleEvent => Chain("DressUpCompSelectScreen", "DressUpCompDetailsScreen"),
        GameMode.BarrelRacing => Chain("BarrelRacingSelectScreen", "BarrelRacingOverviewScreen"),
        _ => null,
    };

    static TriggerCommand[] Chain(string choice, string chosen, object? context = null) =>
    [
        Step("Close"), Step("MainHubScreen"), Step("GameModesScreen"), Step(choice),
        new(chosen, context, true, HxFlowManager.TRANSITION_LOADING_SCREEN),
    ];

    static TriggerCommand Step(string trigger) => new(trigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
}
