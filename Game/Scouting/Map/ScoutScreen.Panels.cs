using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>What stands around the map, and who is on it.</summary>
partial class ScoutScreen
{
    const int NoOverride = -1;
    const double BeforeReveal = 0.5;

    int m_valleyOverride = NoOverride;

    void RefreshUI()
    {
        m_scoutSessionUI.RefreshUI();
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse) m_currentHorseComposite.Show(horse);
        ShowCurrentHorseUI(m_currentHorseShouldBeOn);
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
            // Opened again meanwhile.
            if (m_buttonContainer.Active) m_scoutingUI.Active = false;
        }
    }

    /// <summary>Also after a popup.</summary>
    void ShowTitle(string key)
    {
        HeaderStringKey = key;
        if (Focused == this) RefreshMenuFrameOverlay();
    }

    async Task ToggleBottomPanelAsync(bool value, bool forceSet, bool immediate)
    {
        if (!forceSet && m_bottomPanelIsOn == value) return;
        m_bottomPanelIsOn = value;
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

    /// <summary>True when it has dealt with the way out itself.</summary>
    bool OnLeaveScreenTrigger(string target) => target == "Close"
        && FlowManager.Instance.Trigger(m_closeTriggerOverride, true, HxFlowManager.TRANSITION_LOADING_SCREEN);

    /// <summary>The horse of a ride that waits; without one, a sign where the last ride ended.</summary>
    async Task ShowPlayer()
    {
        if (GameManager.IsBefriendingMode())
        {
            for (int i = 0; i < LongestSearch && m_indicatorManager.PlayerIndicator == null; i++) await Loop.NextFrame(DestroyToken);
            MapProxyManager.Instance.UnassignNPCProxies();
            return;
        }
        // Of a race that waits.
        GameplaySystemsManager.GetSystem<GameManager>()?.PlayerHorse.DeregisterProximityObject();
        var place = m_tempPlayerIndicator.Transform;
        if (ScoutingManager.Instance.LastPlayerPosition is { } last)
            place.Place(last, Angles.Yaw(Utils.GetYaw(ScoutingManager.Instance.LastPlayerRotation)));
        else if (SpawnPointManager.Instance.GetPlayerSpawnPoint() is { } start)
            place.Place(start.WorldPosition, start.Transform.Rotation);
        m_tempPlayerIndicator.Owner.Active = true;
        ProximityManager.Instance.RegisterProximityObject(m_tempPlayerIndicator);
        MapProxyManager.Instance.SetupProxiesForExistingNPCs();
    }

    void LosePlayer()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(m_tempPlayerIndicator);
        m_tempPlayerIndicator.Owner.Active = false;
    }

    /// <summary>A new place may have opened since the last look. First the player sees where he is.</summary>
    void RevealMap() => Run(async stop =>
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, stop);
        await Loop.Delay(BeforeReveal, TimeKind.Real, stop);
        if (MapManager.Exists) MapManager.Instance.TryRevealClouds(m_mapController).Forget();
    });

    /// <summary>Behind the map there is a yard or a ride that waits; nobody sees it.</summary>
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
