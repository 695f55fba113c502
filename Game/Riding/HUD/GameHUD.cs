using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>
/// All that the player sees while he rides, and the ways from the ride to other screens. Features hang their displays into HudPlaces.
/// </summary>
sealed partial class GameHUD : Component, IGameHUD
{
    /// <summary>The screen that leads back to the ride.</summary>
    static HxWindow? s_leadsBack;

    /// <summary>Null outside the level.</summary>
    public static GameHUD? Current => GameContext.Exists ? GameContext.Instance.Gameplay?.HUD as GameHUD : null;

    /// <summary>Everything.</summary>
    public required SceneObject Hud { get; init; }
    /// <summary>What has to go while somebody talks.</summary>
    public required SceneObject GameplayUI { get; init; }
    public required GameControlsHUD ControlsHUD { get; init; }
    public required StaminaTerrainUI StaminaTerrainUI { get; init; }
    public required RideHints Hints { get; init; }
    public required HudPlaces Places { get; init; }
    public required MinimapUI Minimap { get; init; }
    public required WayfindingUI WayfindingUI { get; init; }
    public required InteractionHUDUI InteractionUI { get; init; }
    /// <summary>Nobody leaves a race by them: its own display has a pause.</summary>
    public required SceneObject Doors { get; init; }
    public required TweenAnimator TopGradientTween { get; init; }
    public required PowerUpsUI PowerUpsUI { get; init; }
    public required SpeechBubble SpeechBubble { get; init; }
    /// <summary>Shows the ridden horse wherever a display wants to.</summary>
    public required HorseModelComposite HorseComposite { get; init; }

    public bool IsHUDOn() => Hud.Active;
    public void ShowHUD(bool show) => Hud.Active = show;

    public void SetCurrentPlayerHorse(GameHorseController horse, PlayerGameHorseController controller)
    {
        ControlsHUD.SetCurrentPlayerHorse(horse, controller);
        StaminaTerrainUI.SetCurrentPlayerHorse(horse);
        Hints.Horse = horse;
        NameHorse();
    }

    public void ToggleHudForGameMode(GameMode mode)
    {
        Places.TimeTrial.GetBelow<TimeTrialToyUI>()?.SetUIStateForGameMode(mode);
        Places.FlagChase.Active = mode == GameMode.FlagChase;
        Places.BarrelRacing.Active = mode == GameMode.BarrelRacing;
        Places.Minimap.Active = Places.Corral.Active = mode == GameMode.Befriending;
        ShowWaysOut(mode);
        if (Lessons.IsFirstRide) KeepQuiet();
    }

    /// <summary>Darkens the sky behind the display of a race.</summary>
    public void ToggleTopGradient(bool on)
    {
        if (on) TopGradientTween.TryPlay();
        else TopGradientTween.TryExit(immediate: false);
    }

    public void GoToMainHub() => DeepLinkOutOfGame("MainHubScreen", overrideBackButton: false, endSession: true);
    public void GoToScoutScreen() => DeepLinkOutOfGame("ScoutScreen", overrideBackButton: true, endSession: false);
    public void GoToStoryHub() => DeepLinkOutOfGame("StoryHubScreen", overrideBackButton: true, endSession: false);
    public void GoToCorralScreen() => DeepLinkOutOfGame("ScoutCorralledHorsesScreen", overrideBackButton: true, endSession: false);

    public void InventoryOnClick() => InventoryPopup.Launch();

    public void TriggerPhotoMode() =>
        FlowManager.Instance.TriggerWithContext("GamePhotoMode", new PhotoModeContext(ResetCamera: true));

    protected override void OnCreate()
    {
        if (GameContext.Instance.Gameplay is { } gameplay) gameplay.HUD = this;
        ShowHUD(false);
    }

    protected override void OnStart()
    {
        ConversationPopup.OnConversationStart += OnConversationStart;
        ConversationPopup.OnConversationClosed += OnConversationClosed;
        GameManager.OnGameplayReturned += OnGameplayReturned;
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse) HorseComposite.Show(horse);
    }

    protected override void OnUpdate()
    {
        if (HxWindow.Focused is not GameScreen || FlowManager.Instance.IsTransitioning) return;
        foreach (var (_, action, _, open, _) in RideDoors.All)
            if ((Doors.Active || action == HxInputAction.TogglePhotoMode && HxTutorialManager.Instance.IsFTUEComplete())
                && HxPlayerInput.Instance.WasPressedThisFrame(action)) open(this);
    }

    protected override void OnDestroy()
    {
        ConversationPopup.OnConversationStart -= OnConversationStart;
        ConversationPopup.OnConversationClosed -= OnConversationClosed;
        if (Current == this) GameContext.Instance.Gameplay!.HUD = null;
    }

    /// <summary>While the ride waited, the horse may have got another name, and the first hour may have ended.</summary>
    void OnGameplayReturned()
    {
        NameHorse();
        ShowWaysOut(GameManager.GetCurrentGameMode());
    }

    void ShowWaysOut(GameMode mode)
    {
        Hints.SetMode(mode);
        // Whoever learns to ride is led.
        Doors.Active = mode == GameMode.Befriending && HxTutorialManager.Instance.IsFTUEComplete();
    }

    void NameHorse() => Hints.SetName(GameplaySystemsManager.GetSystem<GameManager>()?.CurrentHorse?.HorseName ?? "");

    static bool IsInGame => GameplaySystemsManager.Exists && MainHubScreen.Instance == null;

    void OnConversationStart(string conversationID) => TalkInstead(true);
    void OnConversationClosed(string conversationID) => TalkInstead(false);

    void TalkInstead(bool talks)
    {
        if (!IsInGame) return;
        GameplayUI.Active = !talks;
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(talks);
    }

    static void DeepLinkOutOfGame(string trigger, bool overrideBackButton, bool endSession)
    {
        // A second press finds the ride paused already.
        if (FlowManager.Instance.IsTransitioning || GameplaySystemsManager.GetSystem<GameManager>() is not { IsGamePaused: false } game)
            return;
        game.ExitOutOfGame();
        HxDeepLinkManager.Instance.PerformDeepLink(trigger);
        if (endSession) LevelLoadingManager.Instance.LevelEnd();
        if (overrideBackButton) LeadBackToRide(trigger).Forget();
    }

    /// <summary>Takes a way from one menu to another. Who came to the first one from the ride finds back to it from the second one, too.</summary>
    public static void LeadOn(Action way)
    {
        bool leadsBack = s_leadsBack && s_leadsBack == HxWindow.Focused;
        way();
        if (leadsBack) LeadBackFromNext().Forget();
    }

    static async Task LeadBackFromNext()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning);
        // Talk and other popups lead back to the first one.
        if (FlowManager.Instance.ActiveState is { } place and not FlowDynamicState) await LeadBackToRide(place.Name);
    }

    /// <summary>As soon as the menu is there, and once: who comes to that screen again comes from elsewhere.</summary>
    public static async Task LeadBackToRide(string screen)
    {
        await Loop.Until(() => HxWindow.Focused?.Owner.Name == screen && MenuFrameOverlay.Instance != null
            || GameplaySystemsManager.GetSystem<GameManager>() is not { IsGamePaused: true });
        if (MenuFrameOverlay.Instance == null) return;
        var opened = s_leadsBack = HxWindow.Focused;
        MenuFrameOverlay.Instance.SetLeaveScreenTriggerOverride(trigger =>
        {
            // The store and all popups lead back to the screen, and it to the ride.
            if (!opened || FlowManager.Instance.FlowMachine.FindState(trigger) is FlowDynamicState) return false;
            opened = s_leadsBack = null;
            LeaveScreen(trigger);
            return true;
        }, screen);
    }

    [AtStart]
    static void Reset() => s_leadsBack = null;

    /// <summary>Who closes a screen that was opened from the ride rides on.</summary>
    static void LeaveScreen(string trigger)
    {
        if (trigger == "Close")
            LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);
        else
        {
            LevelLoadingManager.Instance.LevelEnd();
            FlowManager.Instance.ReliableTrigger(trigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        }
    }
}
