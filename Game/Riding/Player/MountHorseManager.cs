using Quorvik.Core;

/// <summary>Puts the player on the horse when the level has loaded, and then enables controls, camera and HUD.</summary>
sealed class MountHorseManager : AGameplaySystem
{
    /// <summary>How many open menus hide horse and rider.</summary>
    int m_hiders;

    /// <summary>Null outside the level.</summary>
    public static MountHorseManager? Instance => Single<MountHorseManager>.Instance;

    public required Horse3DInstanceGamePlayer PlayerHorse { get; init; }
    public required PlayerGameHorseController HorseController { get; init; }

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Early;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init;

    public override void OnLevelFinishedLoading() => MountHorse();

    public void MountHorse()
    {
        if (GameContext.Instance.Gameplay?.HUD is GameHUD hud) hud.SetCurrentPlayerHorse(PlayerHorse.HorseController, HorseController);
        HorseController.SetControlledHorse(PlayerHorse.HorseController);
        HxPlayerInput.Instance.EnableActionMap(HxInputActionMap.Gameplay_Horse, true);
        var cameras = GameplaySystemsManager.GetSystem<PlayerCameraManager>();
        cameras?.SetCurrentCamera(PlayerCameraManager.CameraType.Walking, true, true);
        ProximityManager.Instance.SetObserverTarget(ProximityManager.Rider, PlayerHorse.Transform, cameras?.HorseRidingCamera);
        ProximityManager.Instance.SetObserverTarget(ProximityManager.Minimap, PlayerHorse.Transform, null);
    }

    /// <summary>
    /// Hides horse and rider, or ends that. Calls are counted, because the next menu opens before the previous one closes.
    /// </summary>
    public void HideHorse(bool hide)
    {
        m_hiders += hide ? 1 : -1;
        if (PlayerHorse.HorseController.HorseRotationParent is { } body && body) body.Owner.Active = m_hiders == 0;
    }

    protected override void OnCreate() => Single<MountHorseManager>.Set(this);

    protected override void OnDestroy()
    {
        if (!ProximityManager.Exists) return;
        ProximityManager.Instance.UnsetObserverTarget(ProximityManager.Rider);
        ProximityManager.Instance.UnsetObserverTarget(ProximityManager.Minimap);
    }
}
