using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The panels around the map, and the marker of the player.</summary>
partial class ScoutScreen
{
    const int NoOverride = -1;
    const double BeforeReveal = 0.5;

    int m_valleyOverride = NoOverride;

    public void RefreshUI()
    {
        m_scoutSessionUI.RefreshUI();
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse) m_currentHorseComposite.Show(horse);
        ShowCurrentHorseUI(m_currentHorseShouldBeOn);
    }

    /// <summary>
    /// Another screen above the map, such as the store, deactivates the map's panels, which resets their animations to the hidden state.
    /// </summary>
    void BringPanelsBack()
    {
        if (m_fadeAnimator.ActiveSequence != TweenAnimator.SequenceState.None) return;
        m_fadeAnimator.Play();
        if (m_bottomPanelIsOn) m_bottomPanelAnimator.Play();
        if (m_scoutingUI.Active) m_leftPanelAnimator.Play();
        if (OpenCard != null) m_rightPanelAnimator.Play();
    }

    void ShowCurrentHorseUI(bool show)
    {
        m_currentHorseShouldBeOn = show;
        if (show == m_currentHorseIsOn) return;
        m_currentHorseIsOn = show;
        if (show) m_currentHorseTweenAnimator.Play();
        else m_currentHorseTweenAnimator.Exit();
    }

    async Task ToggleScoutMenuAsync(bool value)
    {
        m_buttonContainer.Active = !value;
        if (value)
        {
            ToggleBottomPanel(true);
            if (m_currentHorseTraitsUI.Active) CurrentHorseExpandOnClick();
            m_activeContextMenu?.CloseMenu();
            m_scoutingUI.Active = true;
            ShowTitle(ScoutTitle);
            m_scoutSessionUI.RefreshUI();
            if (Focused == this) Focus.Begin();
            await m_leftPanelAnimator.PlayAndWait();
        }
        else
        {
            ShowTitle(MapTitle);
            await m_leftPanelAnimator.ExitAndWait();
            // The panel may have been opened again in the meantime.
            if (m_buttonContainer.Active) m_scoutingUI.Active = false;
        }
    }

    /// <summary>Shows a title in the menu frame. It is shown again when the player returns from a popup.</summary>
    void ShowTitle(string key)
    {
        HeaderStringKey = key;
        if (Focused == this) RefreshMenuFrameOverlay();
    }

    async Task ToggleBottomPanelAsync(bool value, bool forceSet, bool immediate)
    {
        if (!forceSet && m_bottomPanelIsOn == value) return;
        m_bottomPanelIsOn = value;
        // The keys are shown above the list of horses while it is open.
        m_keyHints!.Transform.AnchoredPosition = new(BesidePanels, Gap.Margin + (value ? BottomHeight + Gap.Tight : 0));
        if (value)
        {
            m_bottomPanelParent.Active = true;
            if (!immediate) await m_bottomPanelAnimator.PlayAndWait();
            return;
        }
        if (immediate) m_bottomPanelAnimator.Exit(immediate: true);
        else await m_bottomPanelAnimator.ExitAndWait();
        if (!m_bottomPanelIsOn) m_bottomPanelParent.Active = false;
    }

    void HorseSelected(PlayerHorseModel? horse)
    {
        var horses = PlayerHorseManager.Instance;
        if (horse != null && horse.ID != horses.GetCurrentRidingHorse()?.ID)
        {
            horses.SetCurrentRidingHorse(horse.ID);
            GameSaveManager.Instance.Save();
        }
        HxAnalytics.CTAEvent.FeatureConsumption.ScoutHorseSwap(horses.GetCurrentRidingHorse()?.ID ?? HorseModel.NoHorse,
            horse != null ? HxAnalytics.CountType.Click : HxAnalytics.CountType.Impression);
    }

    /// <summary>Returns true if this screen handles the way out itself.</summary>
    bool OnLeaveScreenTrigger(string target) => target == "Close"
        && FlowManager.Instance.Trigger(m_closeTriggerOverride, true, HxFlowManager.TRANSITION_LOADING_SCREEN);

    /// <summary>Shows the player's horse if a ride is paused; otherwise a marker where the last ride ended.</summary>
    async Task ShowPlayer()
    {
        if (GameManager.IsBefriendingMode())
        {
            for (int i = 0; i < LongestSearch && m_indicatorManager.PlayerIndicator == null; i++) await Loop.NextFrame(DestroyToken);
            MapProxyManager.Instance.UnassignNPCProxies();
            return;
        }
        // The marker of a paused race must not stay on the map.
        GameplaySystemsManager.GetSystem<GameManager>()?.PlayerHorse.DeregisterProximityObject();
        PlaceMarker();
        m_tempPlayerIndicator.Owner.Active = true;
        ProximityManager.Instance.RegisterProximityObject(m_tempPlayerIndicator);
        MapProxyManager.Instance.SetupProxiesForExistingNPCs();
    }

    /// <summary>Moves the marker to where the next ride begins.</summary>
    void PlaceMarker()
    {
        var place = m_tempPlayerIndicator.Transform;
        if (ScoutingManager.Instance.LastPlayerPosition is { } last)
            place.Place(last, Angles.Yaw(Utils.GetYaw(ScoutingManager.Instance.LastPlayerRotation)));
        else if (SpawnPointManager.Instance.GetPlayerSpawnPoint() is { } start)
            place.Place(start.WorldPosition, start.Transform.Rotation);
    }

    void ForgetPlayerPosition()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(m_tempPlayerIndicator);
        m_tempPlayerIndicator.Owner.Active = false;
    }

    /// <summary>
    /// Waits a moment, so that the player first sees the current position, and then reveals regions that were unlocked since the last
    /// visit.
    /// </summary>
    void RevealMap() => Run(async stop =>
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, stop);
        await Loop.Delay(BeforeReveal, TimeKind.Real, stop);
        if (MapManager.Exists) MapManager.Instance.TryRevealClouds(m_mapController).Forget();
    });

    /// <summary>Stops drawing the world, which is hidden behind the map.</summary>
    void HideValley()
    {
        if (m_valleyOverride == NoOverride)
            m_valleyOverride = CameraManager.Instance.AddLayerMaskOverride(CameraManager.CameraTagTypes.WorldCamera, 0, 0, false);
    }

    void ShowValley()
    {
        if (m_valleyOverride != NoOverride && CameraManager.Exists)
            CameraManager.Instance.RemoveLayerMaskOverride(CameraManager.CameraTagTypes.WorldCamera, m_valleyOverride);
        m_valleyOverride = NoOverride;
    }
}
