using Quorvik.Core;

/// What photo mode takes over from the ride, and what it gives back.
sealed partial class PhotoModeManager
{
    /// <summary>Of the whole way in a second, for keys.</summary>
    const float ZoomChange = 0.6f;

    /// <summary>How far the fingers have moved apart, and how far they had when the camera began to follow them.</summary>
    float m_pinch = 1, m_pinchStart = 1;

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

    /// <summary>Fingers that move apart bring the view nearer.</summary>
    public void ToggleZoomHandler(bool enabled)
    {
        if (!enabled) HxPlayerInput.Instance.UnregisterPinchZoomHandler(this);
        else if (!m_zoomRegistered) HxPlayerInput.Instance.RegisterPinchZoomHandler(this);
        m_zoomRegistered = enabled;
    }

    public void OnPinchZoomStart() => BeginPinch(1);

    public void OnPinchZoom(float normalisedZoomOffset, float angle)
    {
        // Fingers that lie on each other say nothing.
        if (normalisedZoomOffset == 0) return;
        m_pinch = normalisedZoomOffset;
        ActiveRig.OnPinchZoom(m_pinch / m_pinchStart);
        ZoomSlider?.SetSilently(ActiveRig.GetNormalisedZoom());
    }

    /// <summary>Another camera that is chosen in the middle of a pinch goes on from its own zoom.</summary>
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

    /// <summary>No reins, no display, and no wind that streaks past the riding camera.</summary>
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

    /// <summary>The ride goes on with the view that the player has found.</summary>
    void HandAngleBack(VirtualCamera ridingCamera)
    {
        float angle = ActiveRig.GetHorizontalAngle();
        if (float.IsNaN(angle) || ridingCamera.Target is not { } horse) return;
        foreach (var move in ridingCamera.Moves)
            if (move is Orbit orbit)
                orbit.Turn.Value = orbit.Space == OrbitSpace.World ? angle : Angles.Between(Utils.GetYaw(horse), angle);
    }
}
