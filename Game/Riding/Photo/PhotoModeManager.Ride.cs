using Quorvik.Core;

/// <summary>The parts of photo mode that suspend the ride and resume it afterwards, and the pinch gesture for the zoom.</summary>
sealed partial class PhotoModeManager
{
    /// <summary>How much of the zoom range a held key covers in a second.</summary>
    const float ZoomChange = 0.6f;

    /// <summary>The current pinch factor.</summary>
    float m_pinch = 1;
    /// <summary>The pinch factor at which the active camera started to follow the gesture.</summary>
    float m_pinchStart = 1;

    public void OnSetNormalisedCameraZoom(float normalisedValue) => ActiveRig.SetNormalisedZoom(normalisedValue);
    public void OnSetNormalisedGameSpeed(float normalisedValue) => m_targetTimeScale = Math.Clamp(normalisedValue, 0, 1) * MaxTimeScale;

    public void SetTimeScale(float normalised)
    {
        OnSetNormalisedGameSpeed(normalised);
        SpeedSlider?.SetSilently(normalised);
    }

    public void ActivateTimeScaleModification()
    {
        if (m_timeScaleHandle is { } before) TimeScaleManager.RemoveTimeScale(before);
        m_timeScaleHandle = TimeScaleManager.ApplyTimeScale(m_currentTimeScale);
        AudioManager.Instance.SetGameplayPaused(true);
    }

    public void ClearTimeScaleModification()
    {
        if (m_timeScaleHandle is { } handle) TimeScaleManager.RemoveTimeScale(handle);
        m_timeScaleHandle = null;
        if (AudioManager.Exists) AudioManager.Instance.SetGameplayPaused(false);
    }

    /// <summary>Starts or stops zooming with the pinch gesture.</summary>
    public void ToggleZoomHandler(bool enabled)
    {
        if (!enabled) HxPlayerInput.Instance.UnregisterPinchZoomHandler(this);
        else if (!m_zoomRegistered) HxPlayerInput.Instance.RegisterPinchZoomHandler(this);
        m_zoomRegistered = enabled;
    }

    public void OnPinchZoomStart() => BeginPinch(1);

    public void OnPinchZoom(float normalisedZoomOffset, float angle)
    {
        // The factor is 0 while both fingers are at the same place.
        if (normalisedZoomOffset == 0) return;
        m_pinch = normalisedZoomOffset;
        ActiveRig.OnPinchZoom(m_pinch / m_pinchStart);
        ZoomSlider?.SetSilently(ActiveRig.GetNormalisedZoom());
    }

    /// <summary>
    /// Starts a pinch for the active camera. If the camera is switched during a gesture, the new one continues from its own zoom.
    /// </summary>
    void BeginPinch(float offset)
    {
        m_pinch = m_pinchStart = offset;
        ActiveRig.OnPinchZoomStart();
    }

    void EaseTimeScale()
    {
        if (m_timeScaleHandle is not { } handle || m_currentTimeScale == m_targetTimeScale) return;
        m_currentTimeScale += (m_targetTimeScale - m_currentTimeScale) * TimeScaleEasing;
        if (MathF.Abs(m_targetTimeScale - m_currentTimeScale) <= SameTimeScale) m_currentTimeScale = m_targetTimeScale;
        TimeScaleManager.UpdateTimeScale(handle, m_currentTimeScale);
    }

    /// <summary>Blocks the riding controls, and hides the HUD and the riding camera with its speed lines.</summary>
    void SwitchRideOff()
    {
        m_reins ??= HxPlayerInput.Instance.ActionMaps[HxInputActionMap.Gameplay_Horse].Hold();
        GameHUD.Current?.ShowHUD(false);
        GameplaySystemsManager.GetSystem<PlayerCameraManager>()?.HorseRidingCamera.Owner.Active = false;
    }

    void SwitchRideOn()
    {
        m_reins?.Dispose();
        m_reins = null;
        GameHUD.Current?.ShowHUD(true);
        GameplaySystemsManager.GetSystem<PlayerCameraManager>()?.HorseRidingCamera.Owner.Active = true;
    }

    /// <summary>Turns the riding camera to the angle that the player chose in photo mode.</summary>
    void HandAngleBack(VirtualCamera ridingCamera)
    {
        float angle = ActiveRig.GetHorizontalAngle();
        if (float.IsNaN(angle) || ridingCamera.Target is not { } horse) return;
        foreach (var move in ridingCamera.Moves)
            if (move is Orbit orbit)
                orbit.Turn.Value = orbit.Space == OrbitSpace.World ? angle : Angles.Between(Utils.GetYaw(horse), angle);
    }
}
