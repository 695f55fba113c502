using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The large map: where wild horses are, what else there is, and the way to it. A look at it finds new horses.</summary>
sealed partial class ScoutScreen : HxWindow
{
    const string Name = "ScoutScreen", MapTitle = "scouting.map", ScoutTitle = "scouting.title";
    /// <summary>Frames in which the player's own sign has to come.</summary>
    const int LongestSearch = 120;

    string m_closeTriggerOverride = "";
    SceneObject? m_lookButton;
    bool m_currentHorseIsOn, m_currentHorseShouldBeOn = true, m_bottomPanelIsOn;

    /// <param name="ShowScoutMenu">Opens with the panel for a new look.</param>
    /// <param name="OpenZoneDetailsID">A location to tell about at once.</param>
    /// <param name="CloseTriggerOverride">Where the way back leads; empty for where the player was.</param>
    public sealed record ContextData(bool ShowScoutMenu = false, string OpenZoneDetailsID = "", string CloseTriggerOverride = "");

    public MapIndicatorManager IndicatorManager => m_indicatorManager;

    public static void Launch(bool loadingScreen, ContextData? data = null) => FlowManager.Instance.ReliableTriggerWithContext(
        Name, data, loadingScreen, loadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);

    /// <summary>Opens the map at a location and tells about it.</summary>
    public static void LaunchAndOpenZoneDetails(bool loadingScreen, string zoneID) => Launch(loadingScreen, new(OpenZoneDetailsID: zoneID));

    /// <summary>Rides on, or begins a ride.</summary>
    public void RideOnClick() =>
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);

    public void RecenterOnPlayer() => m_indicatorManager.CenterOnPlayer(instant: false);

    public void SelectHorseOnClick() =>
        HorseSelectScreen.Launch(HorseSelected, HorseTraitsManager.TraitActiveContext.Befriending, GameMode.Befriending);

    /// <summary>What the ridden horse is good at. It has the place of the panel for a new look.</summary>
    public void CurrentHorseExpandOnClick()
    {
        m_currentHorseTraitsUI.Active = !m_currentHorseTraitsUI.Active;
        if (m_currentHorseTraitsUI.Active && !m_buttonContainer.Active) ToggleScoutMenu(false);
    }

    /// <summary>The panel for a new look; the buttons of the map wait below it.</summary>
    public void ToggleScoutMenu(bool value) => ToggleScoutMenuAsync(value).Forget();

    public void EnsureScoutMenuActive()
    {
        if (!m_scoutingUI.Active) ToggleScoutMenu(true);
    }

    public void ToggleBottomPanel(bool value, bool forceSet = false) => ToggleBottomPanelAsync(value, forceSet, immediate: false).Forget();

    /// <summary>Keys and pads begin at the large button, not at some sign that the map would follow.</summary>
    protected override SceneObject? FirstSelected => m_lookButton is { IsActive: true } ? m_lookButton : Ui.MainChoice(m_scoutingUI);

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        var data = context.UserDataCanCast<ContextData>() ? context.GetUserData<ContextData>() : null;
        if (data != null) m_closeTriggerOverride = data.CloseTriggerOverride;
        if (m_closeTriggerOverride.Length > 0) MenuFrameOverlay.Instance?.SetLeaveScreenTriggerOverride(OnLeaveScreenTrigger, Name);
        HxPlayerInput.Instance.EnableActionMap(HxInputActionMap.ScoutMap, true);
        Above.Active = true;
        HideValley();
        m_leaves = new();
        m_scoutSessionUI.Init(this);
        m_indicatorManager.Init(this);

        m_fadeAnimator.Play();
        (m_currentHorseIsOn, m_currentHorseShouldBeOn) = (false, true);
        if (m_currentHorseTraitsUI.Active) CurrentHorseExpandOnClick();
        ToggleBottomPanel(data?.ShowScoutMenu == true, forceSet: true);
        ToggleScoutMenu(data?.ShowScoutMenu == true);
        m_indicatorManager.OnPlayerAssigned += RevealMap;
        foreach (var menu in m_contextMenus.Values) menu.Owner.Active = false;
        await ShowPlayer();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        RefreshUI();
        m_activeContextMenu?.OnScoutScreenGainFocus();
        if (context.UserDataCanCast<ContextData>() && context.GetUserData<ContextData>().OpenZoneDetailsID is { Length: > 0 } id)
            AutoOpenZoneDetails(id);
    }

    protected override Task OnLostFocus(FlowContext context)
    {
        m_currentHorseIsOn = false;
        return base.OnLostFocus(context);
    }

    protected override Task OnHide(FlowContext context)
    {
        m_leaves?.Cancel();
        Above.Active = false;
        m_indicatorManager.OnPlayerAssigned -= RevealMap;
        LosePlayer();
        m_indicatorManager.Leave();
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride(Name);
        m_closeTriggerOverride = "";
        HxPlayerInput.Instance.EnableActionMap(HxInputActionMap.ScoutMap, false);
        ShowValley();
        return base.OnHide(context);
    }

    protected override void OnDestroy()
    {
        m_leaves?.Cancel();
        ShowValley();
        LosePlayer();
        if (MapProxyManager.Exists) MapProxyManager.Instance.UnassignNPCProxies();
    }
}
