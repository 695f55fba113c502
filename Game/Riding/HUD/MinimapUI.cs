/// <summary>The small map of the ride: it turns with the view, the player in its middle.</summary>
sealed class MinimapUI : Component
{
    const float UsualTime = -1;

    float m_cachedPlayerRotation, m_cachedCameraRotation;

    /// <summary>The player's arrow.</summary>
    public required RectTransform PlayerHorseIndicator { get; init; }
    public required MiniMapIndicatorManager IndicatorManager { get; init; }
    /// <summary>Carries the map's camera above the horse.</summary>
    public required Transform CameraMover { get; init; }
    public required RectTransform Compass { get; init; }
    /// <summary>Shown while a wild horse is somewhere around.</summary>
    public required SceneObject CertaintyPulse { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }
    public float OpacityTweenTime { get; init; } = 1;

    public void TogglePulse(bool shows) => CertaintyPulse.Active = shows;

    /// <param name="tweenTime">In seconds; -1 for the usual time.</param>
    public void TweenOpacity(float tweenTime = UsualTime)
    {
        CanvasGroup.Alpha = 0;
        Tween.To(() => CanvasGroup.Alpha, alpha => CanvasGroup.Alpha = alpha, 1, tweenTime == UsualTime ? OpacityTweenTime : tweenTime)
            .OwnedBy(this);
    }

    protected override void OnStart()
    {
        if (PlayerUtils.GetTransform() is { } horse) CameraMover.SetParent(horse);
        TogglePulse(false);
        IndicatorManager.Init(this);
    }

    protected override void OnLateUpdate()
    {
        UpdateCameraMover();
        UpdatePlayerIcon();
    }

    void UpdateCameraMover()
    {
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } camera) return;
        m_cachedCameraRotation = Utils.GetYaw(camera.Transform);
        CameraMover.Rotation = Angles.Yaw(m_cachedCameraRotation);
        Compass.LocalRotation = MapIndicatorUI.Roll(m_cachedCameraRotation);
    }

    void UpdatePlayerIcon()
    {
        m_cachedPlayerRotation = PlayerUtils.GetCurrentHorizontalRotation();
        PlayerHorseIndicator.LocalRotation = MapIndicatorUI.Roll(m_cachedCameraRotation - m_cachedPlayerRotation);
    }
}
