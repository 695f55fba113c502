using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The HUD of a ride, with buttons to other screens. Features add their elements to HudPlaces.</summary>
sealed partial class GameHUD : Component, IGameHUD
{
    /// <summary>The screen that was opened from the ride and leads back to it.</summary>
    static HxWindow? s_leadsBack;

    /// <summary>Null outside a ride.</summary>
    public static GameHUD? Current => GameContext.Exists ? GameContext.Instance.Gameplay?.HUD as GameHUD : null;

    /// <summary>The root of the HUD.</summary>
    public required SceneObject Hud { get; init; }
    /// <summary>Elements that are hidden during a conversation.</summary>
    public required SceneObject GameplayUI { get; init; }
    public required GameControlsHUD ControlsHUD { get; init; }
    public required StaminaTerrainUI StaminaTerrainUI { get; init; }
    public required RideHints Hints { get; init; }
    public required RideNotes Notes { get; init; }
    public required HudPlaces Places { get; init; }
    /// <summary>Contains the region's name, the minimap and the current task.</summary>
    public required RectTransform Column { get; init; }
    public required MinimapUI Minimap { get; init; }
    public required WayfindingUI WayfindingUI { get; init; }
    public required InteractionHUDUI InteractionUI { get; init; }
    /// <summary>Buttons to other screens; hidden in races, which have their own pause menu, and by tutorials.</summary>
    public required SceneObject MenuButtons { get; init; }
    public required TweenAnimator TopGradientTween { get; init; }
    public required PowerUpsUI PowerUpsUI { get; init; }
    public required SpeechBubble SpeechBubble { get; init; }
    /// <summary>Passes the ridden horse to all views below it.</summary>
    public required HorseModelComposite HorseComposite { get; init; }

    public bool IsHUDOn() => Hud.Active;
    public void ShowHUD(bool show) => Hud.Active = show;

    public void SetCurrentPlayerHorse(GameHorseController horse, PlayerGameHorseController controller)
    {
        ControlsHUD.SetCurrentPlayerHorse(horse, controller);
        StaminaTerrainUI.SetCurrentPlayerHorse(horse);
        Hints.Horse = Notes.Horse = horse;
        NameHorse();
    }

    public void ToggleHudForGameMode(GameMode mode)
    {
        Places.TimeTrial.GetBelow<TimeTrialToyUI>()?.SetUIStateForGameMode(mode);
        Places.FlagChase.Active = mode == GameMode.FlagChase;
        Places.BarrelRacing.Active = mode == GameMode.BarrelRacing;
        Places.Minimap.Active = Places.Corral.Active = mode == GameMode.Befriending;
        ShowWaysOut(mode);
    }

    /// <summary>Darkens the sky behind the HUD of a race.</summary>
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
        foreach (var (_, action, _, open, _) in RideMenuButtons.All)
            if ((MenuButtons.Active || action == HxInputAction.TogglePhotoMode) && HxPlayerInput.Instance.WasPressedThisFrame(action))
            {
                open(this);
                if (action is not (HxInputAction.GoHome or HxInputAction.TogglePhotoMode)) ClosingKey.Watch(action).Forget();
            }
    }

    protected override void OnDestroy()
    {
        if (Current == this) GameContext.Instance.Gameplay!.HUD = null;
    }

    /// <summary>The name of the horse may have changed in the menus.</summary>
    void OnGameplayReturned()
    {
        NameHorse();
        ShowWaysOut(GameManager.GetCurrentGameMode());
    }

    void ShowWaysOut(GameMode mode)
    {
        Hints.SetMode(mode);
        MenuButtons.Active = mode == GameMode.Befriending;
    }

    void NameHorse() => Hints.SetName(GameplaySystemsManager.GetSystem<GameManager>()?.CurrentHorse?.HorseName ?? "");

    static bool IsInGame => GameplaySystemsManager.Exists && MainHubScreen.Instance == null;

    void OnConversationStart(string conversationID)
    {
        // With a portrait of the player in front of the valley, the player can't sit on the horse as well.
        ShowRider(!BalancingManager.Get<ConversationTable>().Shows(conversationID, ConversationCharacter.Player));
        TalkInstead(true);
    }

    void OnConversationClosed(string conversationID)
    {
        ShowRider(true);
        TalkInstead(false);
    }

    static void ShowRider(bool isShown) => GameplaySystemsManager.GetSystem<GameManager>()?.PlayerAvatar?.Owner.Active = isShown;

    void TalkInstead(bool talks)
    {
        if (!IsInGame) return;
        GameplayUI.Active = !talks;
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(talks);
        // The valley may be visible behind the speakers, so its horses keep breathing, listening and moving their tails.
        var horses = new List<Horse3DInstance>();
        Scenes.FindAll(horses);
        foreach (var horse in horses)
            if (horse is not Horse3DInstanceUI) MenuTime.Use(talks ? TimeKind.Real : TimeKind.Game, horse.Owner);
    }

    static void DeepLinkOutOfGame(string trigger, bool overrideBackButton, bool endSession)
    {
        // Ignores a second press, because the ride is already paused then.
        if (FlowManager.Instance.IsTransitioning || GameplaySystemsManager.GetSystem<GameManager>() is not { IsGamePaused: false } game)
            return;
        game.ExitOutOfGame();
        HxDeepLinkManager.Instance.PerformDeepLink(trigger);
        if (endSession) LevelLoadingManager.Instance.LevelEnd();
        if (overrideBackButton) LeadBackToRide(trigger).Forget();
    }

    /// <summary>Opens a menu from another one. If the first menu was opened from the ride, the second one also leads back to it.</summary>
    public static void LeadOn(Action way)
    {
        bool leadsBack = s_leadsBack && s_leadsBack == HxWindow.Focused;
        way();
        if (leadsBack) LeadBackFromNext().Forget();
    }

    static async Task LeadBackFromNext()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning);
        // Conversations and popups lead back to the first menu.
        if (FlowManager.Instance.ActiveState is { } place and not FlowDynamicState) await LeadBackToRide(place.Name);
    }

    /// <summary>Waits until the menu is open and then sets its back button to return to the ride, only for this visit.</summary>
    public static async Task LeadBackToRide(string screen)
    {
        await Loop.Until(() => HxWindow.Focused?.Owner.Name == screen && MenuFrameOverlay.Instance != null
            || GameplaySystemsManager.GetSystem<GameManager>() is not { IsGamePaused: true });
        if (MenuFrameOverlay.Instance == null) return;
        var opened = s_leadsBack = HxWindow.Focused;
        MenuFrameOverlay.Instance.SetLeaveScreenTriggerOverride(trigger =>
        {
            // From the store and from popups the player returns to the screen, and from there to the ride.
            if (!opened || FlowManager.Instance.FlowMachine.FindState(trigger) is FlowDynamicState) return false;
            opened = s_leadsBack = null;
            LeaveScreen(trigger);
            return true;
        }, screen);
    }

    [AtStart]
    static void Reset() => s_leadsBack = null;

    /// <summary>Called when the player leaves a screen that was opened from the ride; closing it continues the ride.</summary>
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
