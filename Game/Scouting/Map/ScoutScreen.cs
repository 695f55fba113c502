using Quorvik.TreeFlowManager;

/// <summary>
/// The map of the valley: shows wild horses and other places, and how to get there. Here the player also scouts for new horses.
/// </summary>
sealed partial class ScoutScreen : HxWindow
{
    const string Name = "ScoutScreen", MapTitle = "scouting.map", ScoutTitle = "scouting.title";
    /// <summary>The number of frames to wait for an indicator.</summary>
    const int LongestSearch = 120;

    string m_closeTriggerOverride = "";
    SceneObject? m_lookButton;
    bool m_currentHorseIsOn, m_currentHorseShouldBeOn = true, m_bottomPanelIsOn;

    /// <param name="ShowScoutMenu">Opens the map with the scouting panel.</param>
    /// <param name="OpenZoneDetailsID">The region whose card is opened at once.</param>
    /// <param name="OpenPlantID">The item whose plants' card is opened at once.</param>
    /// <param name="CloseTriggerOverride">The flow trigger for closing the map; empty to return to where the player was.</param>
    public sealed record ContextData(bool ShowScoutMenu = false, string OpenZoneDetailsID = "", string OpenPlantID = "",
        string CloseTriggerOverride = "");

    public MapIndicatorManager IndicatorManager => m_indicatorManager;

    public static void Launch(bool loadingScreen, ContextData? data = null) => FlowManager.Instance.ReliableTriggerWithContext(
        Name, data, loadingScreen, loadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);

    /// <summary>Opens the map with the card of a region.</summary>
    public static void LaunchAndOpenZoneDetails(bool loadingScreen, string zoneID) => Launch(loadingScreen, new(OpenZoneDetailsID: zoneID));

    /// <summary>
    /// Returns the context that opens the map where an item is found. Items that can be gathered have an indicator on the map; the others
    /// are found all over a region.
    /// </summary>
    public static ContextData PlaceOf(Item item)
    {
        return CooldownIngredientManager.Instance.GetZoneItemIsCollectedFrom(item.ItemID) is { } grows
            && UnlocksManager.Instance.IsLocationUnlocked(grows) ? new(OpenPlantID: item.ItemID)
            : new(OpenZoneDetailsID: TradingManager.Instance.GetHighestChanceZoneItemCanBeFound(item, out _) ?? "");
    }

    /// <summary>Continues the paused ride, or starts a new one.</summary>
    public void RideOnClick() =>
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);

    public void RecenterOnPlayer() => m_indicatorManager.CenterOnPlayer(instant: false);

    public void SelectHorseOnClick() =>
        HorseSelectScreen.Launch(HorseSelected, HorseTraitsManager.TraitActiveContext.Befriending, GameMode.Befriending);

    /// <summary>Shows or hides the traits of the ridden horse. They use the same place as the scouting panel, which is closed.</summary>
    public void CurrentHorseExpandOnClick()
    {
        m_currentHorseTraitsUI.Active = !m_currentHorseTraitsUI.Active;
        if (m_currentHorseTraitsUI.Active && !m_buttonContainer.Active) ToggleScoutMenu(false);
    }

    /// <summary>Opens or closes the scouting panel. The other buttons of the map are hidden while it is open.</summary>
    public void ToggleScoutMenu(bool value) => ToggleScoutMenuAsync(value).Forget();

    public void EnsureScoutMenuActive()
    {
        if (m_scoutingUI.Active) return;
        m_horseBefore = m_selectedIndicator is { Target.IndicatorType: MapIndicatorType.Horse } horse ? horse : null;
        ToggleScoutMenu(true);
    }

    public void ToggleBottomPanel(bool value, bool forceSet = false) => ToggleBottomPanelAsync(value, forceSet, immediate: false).Forget();

    /// <summary>
    /// The keyboard and gamepad focus starts in the open card, or else at the main button: at an indicator, it would make the map move
    /// there.
    /// </summary>
    protected override SceneObject? FirstSelected => OpenCard?.FirstSelected
        ?? (m_lookButton is { IsActive: true } ? m_lookButton : Ui.MainChoice(m_scoutingUI));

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
        BringPanelsBack();
        RefreshUI();
        m_activeContextMenu?.OnScoutScreenGainFocus();
        if (context.UserDataCanCast<ContextData>() && context.GetUserData<ContextData>() is var data
            && (data.OpenZoneDetailsID.Length > 0 || data.OpenPlantID.Length > 0)) AutoOpen(data);
    }

    protected override Task OnLostFocus(FlowContext context)
    {
        m_currentHorseIsOn = false;
        return base.OnLostFocus(context);
    }

    protected override async Task OnHide(FlowContext context)
    {
        await base.OnHide(context);
        m_leaves?.Cancel();
        Above.Active = false;
        m_indicatorManager.OnPlayerAssigned -= RevealMap;
        ForgetPlayerPosition();
        m_indicatorManager.Leave();
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride(Name);
        HxPlayerInput.Instance.EnableActionMap(HxInputActionMap.ScoutMap, false);
        ShowValley();
    }

    protected override void OnDestroy()
    {
        m_leaves?.Cancel();
        ShowValley();
        ForgetPlayerPosition();
        if (MapProxyManager.Exists) MapProxyManager.Instance.UnassignNPCProxies();
    }
}
